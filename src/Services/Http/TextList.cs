using System.Text.Json;

namespace Tidehold.Services;

/// <summary>A list of texts in a query, written as a JSON array.</summary>
static class TextList
{
    public static string[] Parse(string json, int most)
    {
        string?[]? texts = null;
        try
        {
            texts = JsonSerializer.Deserialize<string?[]>(json);
        }
        catch (JsonException)
        {
            // Refused below, like any other text that is no list.
        }
        Refusal.Unless(texts != null && texts.Length <= most && !texts.Contains(null), $"This is no list of at most {most} texts.");
        return texts!;
    }
}
