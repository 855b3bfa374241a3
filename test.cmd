@echo off
rem Builds everything with warnings as errors, checks the content and runs all tests.
cd /d "%~dp0"
where dotnet >nul 2>nul || (echo Tidehold needs the .NET 10 SDK: https://dotnet.microsoft.com/download & exit /b 1)
dotnet build Tidehold.slnx -nodeReuse:false -p:EnforceCodeStyleInBuild=true -v q || exit /b 1
dotnet run --project tools\Dev --no-build -v q -- content || exit /b 1
dotnet test --solution Tidehold.slnx --no-build
