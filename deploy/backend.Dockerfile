# Build context: artifacts/publish/backend-linux, written by ./dev publish.
FROM mcr.microsoft.com/dotnet/runtime-deps:10.0
RUN install -d -o 1654 -g 1654 -m 700 /data
COPY . /app
USER 1654
VOLUME /data
EXPOSE 7778
ENTRYPOINT ["/app/Tidehold.Services"]
CMD ["--urls", "http://0.0.0.0:7778", "--data", "/data"]
