namespace Tidehold.Engine.Net;

/// <summary>
/// A token bucket for one client, in bytes. A command costs its own size plus the calls that the server sends because of
/// it, so a small request with a large answer can't be used to flood a room.
/// </summary>
public sealed class CommandBudget
{
    double spent, spentAt;

    public double LeftAt(double now) => NetLimits.BudgetBurst - SpentAt(now);

    /// <summary>False once the budget is used up.</summary>
    internal bool Spend(long bytes, double now)
    {
        spent = SpentAt(now) + bytes + NetLimits.MessageCost;
        spentAt = now;
        return spent <= NetLimits.BudgetBurst;
    }

    double SpentAt(double now) => Math.Max(0, spent - (now - spentAt) * NetLimits.BudgetPerSecond);
}
