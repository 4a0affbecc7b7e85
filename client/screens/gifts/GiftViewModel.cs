/*
 * Presents one gift definition: its pictures, its contents, and whether it can be claimed now. The
 * definition comes through the constructor but the pipeline and the resolver are injected, so
 * Rewards and the claim properties can be read only after injection.
 */
namespace Corvel.UI.Gift;

/// <summary>A gift that waits for the player.</summary>
public sealed class GiftViewModel(GiftDefinition definition) : IViewModel
{
    [Inject] ICommandPipeline _commandPipeline = null!;
    [Inject] IAvailabilityResolverModel _resolverModel = null!;

    public GiftDefinition Definition => definition;

    public string Id => definition.Id;

    /// <summary>How many gifts there are, with this one.</summary>
    public int Waiting { get; set; }

    public string ButtonImagePath => string.IsNullOrEmpty(definition.GiftButtonImagePath) ? "items/Gift" : definition.GiftButtonImagePath;

    public string ImagePath => string.IsNullOrEmpty(definition.GiftImagePath) ? "items/Gift" : definition.GiftImagePath;

    /// <summary>
    /// An end date of 0 stands for a gift without a timer.
    /// </summary>
    public bool HasTimer => definition.EndDate != 0;

    public IEnumerable<InventoryItem> Rewards =>
        InventoryParser.CreateLocalOnlyInventoryFromString(definition.Reward!, _commandPipeline.ContentManager!, null).Entries;

    /// <summary>
    /// Evaluated on every read, so the button text follows the rule as it changes.
    /// </summary>
    public bool IsClaimable => _resolverModel.EvaluateRule(definition.ClaimableRule!);

    public string ClaimButtonLocalization => IsClaimable ? "Generic.Button.Claim" : definition.UnclaimableActionLocalizationKey!;
}
