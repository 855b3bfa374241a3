@echo off
rem Starts the game in its window. Backend, game server and stand-ins run in the background.
cd /d "%~dp0"
where dotnet >nul 2>nul || (echo Tidehold needs the .NET 10 SDK: https://dotnet.microsoft.com/download & exit /b 1)
set built=artifacts\programs.built
powershell -NoProfile -Command "if (-not (Test-Path '%built%')) { exit 1 }; $at = (Get-Item '%built%').LastWriteTime; exit @((Get-ChildItem src, content -Recurse) + (Get-Item Directory.*.props) | Where-Object LastWriteTime -gt $at).Count" && goto play
echo Building Tidehold. The first time takes a minute.
dotnet build Programs.slnf -c Release -nodeReuse:false -v q -clp:ErrorsOnly || exit /b 1
echo built> %built%
:play
dotnet artifacts\bin\Client\release\Tidehold.Client.dll %*
