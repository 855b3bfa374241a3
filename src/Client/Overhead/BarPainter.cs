using System.Globalization;
using Tidehold.Client.Widgets;
using Tidehold.Client.Window;
using Tidehold.Engine.Views;
using Tidehold.Game.Simulation;
using Tidehold.Game.Ui.Match;
using Color = Tidehold.Engine.Color;

namespace Tidehold.Client.Overhead;

/// <summary>Draws the bars over one unit.</summary>
sealed class BarPainter(Pen pen)
{
    const float HeroWidth = 78, OwnWidth = 92, TowerWidth = 110, MonsterWidth = 70, GreatMonsterWidth = 150;

    /// <summary>With less than this share of his health a hero's bar throbs.</summary>
    const float Dying = 0.25f;

    /// <summary>The opacity of a bar that lies across the player's own hero, from so many design pixels of overlap on. A foe's must stay readable.</summary>
    const float AcrossOwnHero = 0.35f, FoeAcrossOwnHero = 0.75f, FullOverlap = 14;

    /// <summary>The pointer over the player's own bar, in design pixels.</summary>
    const float PointerSize = 30;

    static readonly Color
        frame = new(0.03f, 0.06f, 0.11f, 0.88f),
        mark = new(0.03f, 0.06f, 0.11f, 0.6f),
        lost = new(1, 0.95f, 0.88f, 0.85f),
        mana = new(0.42f, 0.46f, 1),
        alarm = new(1, 0.95f, 0.80f),
        shield = new(0.90f, 0.94f, 0.98f),
        magicShield = new(0.79f, 0.65f, 1),
        gold = new(0.84f, 0.67f, 0.36f),
        stun = new(1, 0.83f, 0.35f),
        sleep = new(0.73f, 0.65f, 1);

    /// <summary>Each side's colour from the upper edge to the lower one, and that of its names.</summary>
    static readonly (Color Upper, Color Lower, Color Name)[] sides =
    [
        (new(0.97f, 0.86f, 0.62f), new(0.80f, 0.60f, 0.27f), new(1, 0.95f, 0.85f)),
        (new(0.49f, 0.78f, 1), new(0.18f, 0.55f, 0.90f), new(0.84f, 0.93f, 1)),
        (new(1, 0.55f, 0.49f), new(0.88f, 0.22f, 0.18f), new(1, 0.85f, 0.83f)),
    ];

    static readonly (Color Upper, Color Lower, Color Name) own = (new(0.62f, 0.95f, 0.58f), new(0.24f, 0.72f, 0.33f), new(0.88f, 1, 0.86f));

    readonly Dictionary<(string Name, float Size), Label> names = [];
    readonly char[] digits = new char[16];
    /// <summary>Pixels for a design pixel, and seconds since the window opened; both of the current frame.</summary>
    float unit, time;

    /// <summary>What a hero's level and bars cover, in pixels.</summary>
    public static Box HeroBox(UILivingEntity bars, Vector2 head, float scale) =>
        new(head + new Vector2(-WidthOf(bars) / 2 - 19, HasCountdown(bars) ? -38 : -29) * scale, head + new Vector2(WidthOf(bars) / 2 + 3, bars.passiveGauge >= 0 ? -3 : -7) * scale);

    /// <summary>What a tower's or a monster's bar covers, in pixels; null for a minion.</summary>
    public static Box? LargeBox(UnitOnScreen shown, float scale) =>
        LargeWidthOf(shown.Bars) is { } width ? Box.Around(shown.Head - new Vector2(0, 12 * scale), new Vector2(width + 4, 16) * scale) : null;

    public void Draw(UnitOnScreen shown, FrameView view)
    {
        (unit, time) = (view.Scale, view.Time);
        var (bars, head, height) = shown with { Head = Round(shown.Head) };
        pen.Opacity = OpacityOf(shown, view);
        if (bars.isHero) DrawHero(bars, head);
        else if (LargeWidthOf(bars) is { } width) DrawLarge(bars, head, width);
        else DrawPlain(bars, head, Math.Clamp(14 + 13 * height, 34, 100));
        pen.Opacity = 1;
    }

    /// <summary>In the place of the player's own name, and over all bars: it finds him in a crowd, also when his bar is empty.</summary>
    public void DrawPointer(UnitOnScreen hero, ScreenSpace space)
    {
        var centre = Round(hero.Head) - new Vector2(0, HasCountdown(hero.Bars) ? 50 : 42) * unit;
        space.Take(Box.Around(centre, new Vector2(PointerSize * unit)));
        pen.DrawPicture("own-pointer", centre, PointerSize * unit, Color.White);
    }

    /// <summary>A name gives way to all bars, to the player's own hero, and to the names before it.</summary>
    public void DrawName(UnitOnScreen hero, ScreenSpace space, FrameView view)
    {
        var bars = hero.Bars;
        if (bars.playerText.Length == 0 || HasCountdown(bars)) return;
        var key = (Name: bars.playerText, Size: MathF.Round(12 * unit));
        if (!names.TryGetValue(key, out var name)) names[key] = name = pen.Lay(key.Name, key.Size, weight: 600);
        var baseline = Round(hero.Head) - new Vector2(0, 33 * unit);
        var box = Box.Around(baseline - new Vector2(0, 4 * unit), new Vector2(name.Words.Size.X, 12 * unit));
        if (!space.IsFree(box) || !OwnHeroOnScreen.Body(view).Cut(box).IsEmpty) return;
        space.Take(box);
        pen.Write(name, baseline, ColoursOf(bars).Name, 1.5f * unit);
    }

    static float OpacityOf(UnitOnScreen shown, FrameView view)
    {
        var bars = shown.Bars;
        if (bars.IsMine || (bars.isHero ? HeroBox(bars, shown.Head, view.Scale) : LargeBox(shown, view.Scale)) is not { } box) return 1;
        var overlap = OwnHeroOnScreen.Body(view).Cut(box);
        if (overlap.IsEmpty) return 1;
        var extent = (overlap.Last - overlap.First) / view.Scale;
        var least = bars.isHero && bars.Side == ViewSide.Enemy ? FoeAcrossOwnHero : AcrossOwnHero;
        return float.Lerp(1, least, MathF.Min(1, MathF.Min(extent.X, extent.Y) / FullOverlap));
    }

    static float? LargeWidthOf(UILivingEntity bars) => bars.livingEntity switch
    {
        Tower => TowerWidth,
        GreatMonster or MiniBoss => GreatMonsterWidth,
        JungleEntity => MonsterWidth,
        _ => null,
    };

    static bool HasCountdown(UILivingEntity hero) => hero.stunBar > 0 || hero.sleepBar > 0;

    static float WidthOf(UILivingEntity hero) => hero.IsMine ? OwnWidth : HeroWidth;

    static (Color Upper, Color Lower, Color Name) ColoursOf(UILivingEntity bars) => bars.IsMine ? own : sides[(int)bars.Side];

    void DrawPlain(UILivingEntity bars, Vector2 head, float width)
    {
        var first = head - new Vector2(width / 2, 1.5f) * unit;
        pen.Draw(first - new Vector2(1.5f) * unit, new Vector2(width + 3, 7) * unit, frame, 2.5f * unit);
        Fill(bars.health, first, width, 4, sides[(int)bars.Side].Upper, sides[(int)bars.Side].Lower, corner: 1.5f);
    }

    /// <summary>A bar with the health as a number; under a monster's, its patience.</summary>
    void DrawLarge(UILivingEntity bars, Vector2 head, float width)
    {
        var first = head - new Vector2(width / 2, 18) * unit;
        pen.Draw(first - new Vector2(2) * unit, new Vector2(width + 4, 16) * unit, frame, 4 * unit);
        DrawHealth(bars, first, width, 12);
        pen.Write(Format(bars.livingEntity.Health), first + new Vector2(width / 2, 6) * unit, 11 * unit, Color.White, edgeShare: 0.16f);
        if (bars.livingEntity is JungleEntity { barValue: > 0 and < 1 } monster)
            DrawStrip(new BarPart(0, monster.barValue), first + new Vector2(6, 16) * unit, width - 12, shield);
        if (bars.stunStatusIcon.IsShown) pen.DrawPicture(bars.stunStatusIcon.Picture, first + new Vector2(-14, 6) * unit, 20 * unit, Color.White);
    }

    void DrawHero(UILivingEntity bars, Vector2 head)
    {
        var width = WidthOf(bars);
        var first = head - new Vector2(width / 2, 26) * unit;
        if (bars.livingEntity.GetHealthPercent() < Dying)
            pen.Draw(first - new Vector2(4.5f) * unit, new Vector2(width + 9, 19) * unit, alarm with { B = 0.55f + 0.35f * MathF.Sin(time * 10) }, 5 * unit);
        else if (bars.IsMine) pen.Draw(first - new Vector2(3.5f) * unit, new Vector2(width + 7, 17) * unit, own.Upper, 4.5f * unit);
        pen.Draw(first - new Vector2(2) * unit, new Vector2(width + 4, 14) * unit, frame with { A = 1 }, 3 * unit);
        DrawHealth(bars, first, width, 10);
        DrawStrip(bars.mana, first + new Vector2(6, 14) * unit, width - 12, mana);
        if (bars.passiveGauge >= 0) DrawStrip(new BarPart(0, bars.passiveGauge), first + new Vector2(6, 19) * unit, width - 12, gold);
        DrawLevel(bars, first + new Vector2(-9, 7) * unit);
        DrawSigns(bars, first + new Vector2(width + 12, 6) * unit);
        DrawCountdown(bars, first + new Vector2(width / 2, -8) * unit);
    }

    /// <summary>A thin bar in a frame of its own, so that it isn't taken for health.</summary>
    void DrawStrip(BarPart part, Vector2 first, float width, Color color)
    {
        pen.Draw(first - new Vector2(1.5f, 2) * unit, new Vector2(width + 3, 6.5f) * unit, frame, 2 * unit);
        Fill(part, first, width, 3, color, color, corner: 1);
    }

    void DrawHealth(UILivingEntity bars, Vector2 first, float width, float height)
    {
        var (upper, lower, _) = ColoursOf(bars);
        Fill(bars.damageBar, first, width, height, lost, lost, corner: 2);
        Fill(bars.health, first, width, height, upper, lower, corner: 2);
        Fill(bars.damageShield, first, width, height, shield, shield, corner: 1);
        Fill(bars.magicalShield, first, width, height, magicShield, magicShield, corner: 1);
        for (var i = 1; i <= bars.healthIndex && i * bars.healthBarcodeSize < 0.995f; i++)
        {
            var across = MathF.Round(width * unit * i * bars.healthBarcodeSize);
            var length = height * unit * (i % 5 == 0 ? 1 : 0.55f);
            pen.Draw(first + new Vector2(across, 0), new Vector2(MathF.Max(1, unit), length), mark);
        }
    }

    /// <summary>The hero's level in a ring; on the player's own the ring tells how near the next one is.</summary>
    void DrawLevel(UILivingEntity bars, Vector2 centre)
    {
        pen.Draw(centre - new Vector2(10.5f) * unit, new Vector2(21) * unit, frame with { A = 0.95f }, 10.5f * unit);
        var ring = bars.IsMine ? gold : sides[(int)bars.Side].Lower;
        pen.DrawRing(centre, 10.2f * unit, 1.9f * unit, bars.IsMine ? ring with { A = 0.35f } : ring);
        if (bars.IsMine) pen.DrawRing(centre, 10.2f * unit, 1.9f * unit, ring, bars.expBar);
        if (bars.ShowsLevel) pen.Write(Format(bars.livingEntity.entityLevel), centre, 12 * unit, Color.White, edgeShare: 0);
        else pen.DrawPicture(bars.Worst.Picture, centre, 20 * unit, Color.White);
    }

    void DrawSigns(UILivingEntity bars, Vector2 at)
    {
        foreach (var icon in (ReadOnlySpan<StatusIcon>)[bars.piercingStatusIcon, bars.healReductionStatusIcon, bars.hiddenStatusIcon])
        {
            if (!icon.IsShown) continue;
            pen.DrawPicture(icon.Picture, at, 17 * unit, Color.White);
            if (icon == bars.piercingStatusIcon) pen.Write(icon.levelText, at + new Vector2(4, 8) * unit, 10.5f * unit, Color.White, edgeShare: 0.15f);
            at.X += 19 * unit;
        }
    }

    void DrawCountdown(UILivingEntity bars, Vector2 middle)
    {
        var (share, color) = bars.stunBar > 0 ? (bars.stunBar, stun) : (bars.sleepBar, sleep);
        if (share <= 0) return;
        const float Width = 62;
        var first = middle - new Vector2(Width / 2, 2) * unit;
        pen.Draw(first - new Vector2(1.5f) * unit, new Vector2(Width + 3, 7) * unit, frame, 3 * unit);
        Fill(new BarPart(0, share), first, Width, 4, color, color, corner: 1.5f);
    }

    void Fill(BarPart part, Vector2 first, float width, float height, Color upper, Color lower, float corner)
    {
        if (part.Length <= 0) return;
        var (from, to) = (MathF.Round(width * unit * part.From), MathF.Round(width * unit * MathF.Min(part.End, 1)));
        // Any health above zero shows at least one pixel.
        if (to > from || part.From < 1) pen.Draw(first + new Vector2(from, 0), new Vector2(MathF.Max(to - from, 1), height * unit), upper, lower, corner * unit);
    }

    ReadOnlySpan<char> Format(float number) =>
        number.TryFormat(digits, out var length, "N0", CultureInfo.InvariantCulture) ? digits.AsSpan(0, length) : [];

    static Vector2 Round(Vector2 at) => new(MathF.Round(at.X), MathF.Round(at.Y));
}
