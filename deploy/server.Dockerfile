# Build context: artifacts/publish/server-linux, written by ./dev publish.
FROM mcr.microsoft.com/dotnet/runtime-deps:10.0
COPY . /app
USER 1654
ENTRYPOINT ["/app/Tidehold.Server"]
CMD ["--agones"]
