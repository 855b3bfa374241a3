namespace Tidehold.Engine.Net;

/// <summary>
/// A token bucket for one client, in bytes. A command costs its own size plus the calls that the server sends because of
/// it, so a small request with a large answer can't be used to flood a room.
/// </summary>
struct CommandBudget
{
    double spent, spentAt;

    /// <summary>False once the budget is used up.</summary>
    public bool Spend(long bytes, double now)
    {
        spent = Math.Max(0, spent - (now - spentAt) * NetLimits.BudgetPerSecond) + bytes + NetLimits.MessageCost;
        spentAt = now;
        return spent <= NetLimits.BudgetBurst;
    }
}
