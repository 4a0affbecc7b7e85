namespace Corvel.Model;

using System.Runtime.CompilerServices;

/// <summary>Reports a relic when the player gains it and whenever it goes into a battle.</summary>
public sealed class RelicAnalytics(Relic relic) : Analyzable<Relic>(relic)
{
    protected override Relic GetCopy(Relic actual) => actual;

    protected override void RecordSnapshot() => recordable.RecordField("Id", actual.Id);

    protected override void RecordChange()
    {
        if (CurrentCommandType == typeof(InitializeBattleCommand)) RecordSnapshot();
    }

    protected override bool HasObject(Relic other) => ReferenceEquals(actual, other);

    protected override int HashCode() => RuntimeHelpers.GetHashCode(actual);
}
