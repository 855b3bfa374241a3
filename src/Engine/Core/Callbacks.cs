namespace Tidehold.Engine;

/// <summary>
/// Handlers called in the order in which they were added. A handler may add and remove while they run;
/// one that throws is logged and the others still run.
/// </summary>
public sealed class Callbacks : CallbackList<Action>
{
    public void Invoke()
    {
        foreach (var handler in Handlers)
            try
            {
                handler();
            }
            catch (Exception e)
            {
                Report(handler, e);
            }
    }
}

/// <inheritdoc cref="Callbacks"/>
public sealed class Callbacks<T> : CallbackList<Action<T>>
{
    public void Invoke(T value)
    {
        foreach (var handler in Handlers)
            try
            {
                handler(value);
            }
            catch (Exception e)
            {
                Report(handler, e);
            }
    }
}

/// <inheritdoc cref="Callbacks"/>
public sealed class Callbacks<T1, T2> : CallbackList<Action<T1, T2>>
{
    public void Invoke(T1 first, T2 second)
    {
        foreach (var handler in Handlers)
            try
            {
                handler(first, second);
            }
            catch (Exception e)
            {
                Report(handler, e);
            }
    }
}

/// <inheritdoc cref="Callbacks"/>
public sealed class Callbacks<T1, T2, T3> : CallbackList<Action<T1, T2, T3>>
{
    public void Invoke(T1 first, T2 second, T3 third)
    {
        foreach (var handler in Handlers)
            try
            {
                handler(first, second, third);
            }
            catch (Exception e)
            {
                Report(handler, e);
            }
    }
}
