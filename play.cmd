@echo off
rem Starts a match here: a game server in the background and the game in its window.
cd /d "%~dp0"
where dotnet >nul 2>nul || (echo Tidehold needs the .NET 10 SDK: https://dotnet.microsoft.com/download & exit /b 1)
dotnet build Tidehold.slnx -c Release -nodeReuse:false -v q -clp:ErrorsOnly || exit /b 1
dotnet artifacts\bin\Client\release\Tidehold.Client.dll %*
