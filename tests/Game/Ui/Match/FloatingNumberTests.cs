/*
 * Checks the numbers that pop up over units when they are hurt or gold is gained. A test instance
 * gets its own arena with a PopUpOnScreenManager built in it, and Dispose ends that arena. Hits go
 * through Hit, which runs the pop-up inside the arena, and the tests then read numbers.Shown.
 */
using Tidehold.Game.Tests.Simulation;
using Tidehold.Game.Ui.Match;

namespace Tidehold.Game.Tests.Ui.Match;

public sealed class FloatingNumberTests : IDisposable
{
    readonly Arena arena = new();
    readonly PopUpOnScreenManager numbers;

    public FloatingNumberTests() => numbers = arena.Create("Numbers", PopUpOnScreenManager.Template.Build).Get<PopUpOnScreenManager>()!;

    [Fact]
    public void Damage_shows_its_kind_and_weight_where_the_unit_is_seen()
    {
        var unit = arena.Unit(Fraction.Red);
        Hit(unit, 1500, DamageType.Normal_Critical_Physical_Damage, isReceiving: false);
        // The same blow as the later one leaves no number here, because the unit is not seen yet.
        Assert.Empty(numbers.Shown);
        unit.isSeen = true;
        Hit(unit, 1500, DamageType.Normal_Critical_Physical_Damage, isReceiving: false);
        Hit(unit, 40, DamageType.Overtime_Magical_Damage, isReceiving: true);

        var (blow, burn) = (numbers.Shown[0], numbers.Shown[1]);
        Assert.Equal(("1,500", true, NumberMotion.Physical_Crit_Damage), (blow.Text.ToString(), blow.IsCritical, blow.Motion));
        // A critical blow takes both factors: 1.1 × 1.75 = 1.925.
        Assert.Equal(1.1f * 1.75f, blow.Size, 3);
        Assert.Equal(("40", true, 1.02f), (burn.Text.ToString(), burn.IsSmall, MathF.Round(burn.Size, 3)));
        Assert.NotEqual(blow.Color, burn.Color);
    }

    [Fact]
    public void A_number_follows_its_unit_and_is_used_again()
    {
        var unit = arena.Unit(Fraction.Red);
        unit.isSeen = true;
        Hit(unit, 10, DamageType.Normal_Physical_Damage, isReceiving: true);
        var first = numbers.Shown[0];
        unit.Object.Position = new Vector3(5, 0, 5);
        arena.Play(0.05);
        // The number hangs one unit above its unit and moves along, so (5, 0, 5) becomes (5, 1,
        // 5).
        Assert.Equal(new Vector3(5, 1, 5), first.Object.Position);
        arena.Play(1.2);
        Assert.Empty(numbers.Shown);

        arena.Run(() => numbers.PopGoldOnScreen(300, new Vector3(1, 0, 1), 0));
        // The very same object must come back, now with gold text and a fixed place instead of a
        // unit to follow.
        Assert.Same(first, numbers.Shown[0]);
        Assert.Equal("300g", first.Text.ToString());
        arena.Play(0.05);
        Assert.Equal(new Vector3(1, 1, 1), first.Object.Position);
    }

    public void Dispose() => arena.Dispose();

    void Hit(LivingEntity unit, float damage, DamageType type, bool isReceiving) =>
        arena.Run(() => numbers.PopDamageOnScreen(damage, unit.Object.Position, type, isReceiving, unit.netController!.NetId));
}
