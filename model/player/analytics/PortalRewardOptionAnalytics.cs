namespace Corvel.Model;

using System.Runtime.CompilerServices;

/// <summary>Reports what a portal run offered to the player.</summary>
public sealed class PortalRewardOptionAnalytics(PortalRewardOption option) : Analyzable<PortalRewardOption>(option)
{
    protected override PortalRewardOption GetCopy(PortalRewardOption actual) => actual;

    protected override void RecordSnapshot()
    {
        recordable.RecordField("Type", actual.Type);
        recordable.RecordField("DefinitionId", actual.RelicData?.Id ?? actual.CharacterData?.DefinitionId);
    }

    protected override void RecordChange()
    {
    }

    protected override bool HasObject(PortalRewardOption other) => ReferenceEquals(actual, other);

    protected override int HashCode() => RuntimeHelpers.GetHashCode(actual);
}
