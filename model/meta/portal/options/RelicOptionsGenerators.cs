namespace Corvel.Model;

/// <summary>Offers every relic of the right tiers whose tags the timetable allows.</summary>
public class AllRelicOptionsGenerator : IRelicOptionsGenerator
{
    ISet<string> _allowedTiers = new HashSet<string>();

    protected IPortalModel PortalModel { get; private set; } = null!;

    public virtual List<RelicDefinition> GenerateOptions(
        ISet<string> allowedTiers, IPortalModel portalModel, IPortalProvider portalProvider)
    {
        allowedTiers.ThrowIfNull(nameof(allowedTiers));
        portalModel.ThrowIfNull(nameof(portalModel));
        portalProvider.ThrowIfNull(nameof(portalProvider));
        _allowedTiers = allowedTiers;
        PortalModel = portalModel;
        return [.. portalProvider.RelicDefinitions.Where(IsRelicAllowed)];
    }

    protected virtual bool IsRelicAllowed(RelicDefinition relic) =>
        _allowedTiers.Contains(relic.Tier) && PortalModel.IsRelicAllowedByTags(relic.Tags);
}

/// <summary>Leaves out a relic that the player holds, in all its tiers.</summary>
public sealed class BlockAlreadyOwnedOnAllTiersRelicOptionsGenerator : AllRelicOptionsGenerator
{
    protected override bool IsRelicAllowed(RelicDefinition relic) =>
        PortalModel.AcquiredRelics.All(held => held.Name != relic.Name) && base.IsRelicAllowed(relic);
}

/// <summary>Leaves out what the player holds, but still offers its other tiers.</summary>
public sealed class BlockExactDuplicatesRelicOptionsGenerator : AllRelicOptionsGenerator
{
    protected override bool IsRelicAllowed(RelicDefinition relic) =>
        PortalModel.AcquiredRelics.All(held => held.Name != relic.Name || held.Tier != relic.Tier) && base.IsRelicAllowed(relic);
}
