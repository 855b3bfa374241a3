namespace Tidehold.Client.Widgets;

/// <summary>A piece of an atlas page, with its corners as shares of the page.</summary>
readonly record struct Sprite(int Page, float Left, float Top, float Right, float Bottom);
