namespace Tidehold.Services.Tests;

/// <summary>The backend said no.</summary>
public sealed class RefusedException(int status, string text) : Exception(text)
{
    public int Status => status;
}
