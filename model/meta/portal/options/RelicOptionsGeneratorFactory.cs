namespace Corvel.Model;

/// <summary>The timetable decides how relics that the player holds are left out. A run outside it may be offered all.</summary>
public sealed class RelicOptionsGeneratorFactory : IRelicOptionsGeneratorFactory
{
    public IRelicOptionsGenerator CreateGenerator(IPortalModel portalModel, IPortalProvider portalProvider)
    {
        portalModel.ThrowIfNull(nameof(portalModel));
        portalProvider.ThrowIfNull(nameof(portalProvider));
        var filter = portalModel.GetScheduleForPortalModel(portalProvider)?.RelicOptions ?? RelicOptionsFilterType.All;
        return filter switch
        {
            RelicOptionsFilterType.All => new AllRelicOptionsGenerator(),
            RelicOptionsFilterType.BlockAlreadyOwnedOnAllTiers => new BlockAlreadyOwnedOnAllTiersRelicOptionsGenerator(),
            RelicOptionsFilterType.BlockExactDuplicates => new BlockExactDuplicatesRelicOptionsGenerator(),
            _ => throw new NotImplementedException($"{nameof(RelicOptionsFilterType)}.{filter} has not been implemented!"),
        };
    }
}
