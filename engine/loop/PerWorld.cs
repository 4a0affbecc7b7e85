namespace Corvel.Engine;

using System.Runtime.CompilerServices;

/// <summary>What a class remembers once for the whole program. Each world has its own, so that tests do not meet.</summary>
public sealed class PerWorld<T> where T : class, new()
{
    readonly ConditionalWeakTable<World, T> values = [];

    public T Current => values.GetOrCreateValue(World.Current);
}
