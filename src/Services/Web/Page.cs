/*
 * Renders a page to one HTML string and answers with it. Show picks the status, Html builds the
 * frame and leaves out empty parts, and Form writes an input for each field and a hidden one for
 * each value without a field. Values that come from a request go through Safe; Path, Button and
 * the fields' own texts are written as they are, so they must be the program's own.
 */
using System.Text;
using System.Text.Encodings.Web;

namespace Tidehold.Services;

/// <summary>An account page in the game's look: a panel with a form, or only a message.</summary>
sealed record Page(string Title, string Text = "", string Path = "", string Button = "", params Field[] Fields)
{
    /// <summary>What went wrong with the last try.</summary>
    public string? Notice { get; init; }

    /// <summary>Prefilled and hidden fields. Passwords are never sent back.</summary>
    public Dictionary<string, string> Values { get; init; } = [];

    /// <summary>
    /// A notice means that the last post was refused, so the status is 400 although the answer is a
    /// full page.
    /// </summary>
    public IResult Show() => Results.Text(Html(), "text/html; charset=utf-8",
        statusCode: Notice == null ? StatusCodes.Status200OK : StatusCodes.Status400BadRequest);

    string Html() => $"""
        <!doctype html>
        <html lang="en">
        <head>
          <meta charset="utf-8">
          <meta name="viewport" content="width=device-width, initial-scale=1">
          <title>{Safe(Title)} · Tidehold</title>
          <link rel="stylesheet" href="/web/pages.css">
        </head>
        <body>
          <img class="logo" src="/web/logo.svg" alt="Tidehold">
          <main>
            <h1>{Safe(Title)}</h1>
            {(Text.Length > 0 ? $"<p>{Safe(Text)}</p>" : "")}
            {(Notice != null ? $"<p class=\"notice\" role=\"alert\">{Safe(Notice)}</p>" : "")}
            {(Fields.Length > 0 ? Form() : "")}
          </main>
        </body>
        </html>
        """;

    string Form()
    {
        var html = new StringBuilder($"<form method=\"post\" action=\"{Path}\">");
        // In a guest conversion id and token become hidden inputs here. A value such as email has
        // a Field, so the loop below fills it in and it isn't sent twice.
        foreach (var (name, value) in Values)
            if (Fields.All(field => field.Name != name))
                html.Append($"<input type=\"hidden\" name=\"{name}\" value=\"{Safe(value)}\">");
        foreach (var field in Fields)
            html.Append($"""
                <label{(field.IsHidden ? " hidden" : "")}>{field.Label}
                  <input class="{field.Icon}" name="{field.Name}" type="{field.Type}" autocomplete="{field.Autocomplete}"
                    maxlength="{field.Longest}" value="{(field.Type == "password" ? "" : Safe(Values.GetValueOrDefault(field.Name, "")))}"{(field.IsHidden ? "" : " required")}>
                </label>
                """);
        return html.Append($"<button>{Button}</button></form>").ToString();
    }

    /// <summary>
    /// Encodes quotes too, so the result also fits inside a quoted attribute.
    /// </summary>
    static string Safe(string text) => HtmlEncoder.Default.Encode(text);
}
