@echo off
rem The developer's tools, which live in tools\Dev. Without a name it lists them.
cd /d "%~dp0"
where dotnet >nul 2>nul || (echo Tidehold needs the .NET 10 SDK: https://dotnet.microsoft.com/download & exit /b 1)
if "%~1"=="format" (dotnet format Tidehold.slnx) else (dotnet run --project tools\Dev -v q -c Release -- %*)
