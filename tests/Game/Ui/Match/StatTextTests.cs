/*
 * Checks the texts for a hero's stats, which show the total, what it was without items and buffs,
 * and the difference in green or red. The functions of StatTexts are pure, so a call and its
 * expected string are the whole test.
 */
using Tidehold.Game.Ui.Match;

namespace Tidehold.Game.Tests.Ui.Match;

public class StatTextTests
{
    const string Gain = "<color=#2C9200>", Loss = "<color=#cc0000>", End = "</color>";

    [Fact]
    public void Numbers_tell_what_they_were_without_items_and_buffs()
    {
        // The flat bonus is added before the percentage: (100 + 20) × 1.1 = 132, which is 32 over
        // the base.
        Assert.Equal($"{Gain}132{End} (100{Gain}+32{End})", StatTexts.SetStringToStatsType_1(100, 20, 10));
        // After the bar stands the share of damage that defence takes off, defence / (defence +
        // 600): 80 / 680 is 11.8%, and 600 / 1200 below is 50%.
        Assert.Equal($"{Loss}80{End} (100{Loss}-20) | 11.8%{End}", StatTexts.SetStringToStatsType_Def(100, 0, -20));
        Assert.Equal("600 | 50%", StatTexts.SetStringToStatsType_Def(600, 0, 0));
        Assert.Equal($"{Gain}15{End} (10{Gain}+5{End}) | 0%", StatTexts.SetStringToStatsType_Piercing(10, 5, 0));
        Assert.Equal($"0 | {Gain}40%{End}", StatTexts.SetStringToStatsType_Piercing(0, 0, 40));
        Assert.Equal($"{Gain}412.5{End} (375{Gain}+37.5{End})", StatTexts.SetStringToStatsType_MovementSpeed(375, 0, 10));
        // A value below zero is shown as 0%, without a colour.
        Assert.Equal("0%", StatTexts.SetStringToStatsType_Harvest(-4));
    }

    [Fact]
    public void Percentages_end_at_their_cap()
    {
        // 100 and 200 would make 300, but the text stops at 250. In the next call the cap is the
        // last argument, so 45 becomes 40.
        Assert.Equal($"{Gain}250%{End}", StatTexts.SetStringToStatsType_Percent(100, 200, 0));
        Assert.Equal($"{Gain}40%{End}", StatTexts.SetStringToStatsType_MaxPercent(0, 0, 45, 40));
        Assert.Equal($"{Gain}12.5%{End}", StatTexts.SetStringToStatsType_Harvest(12.5f));
    }
}
