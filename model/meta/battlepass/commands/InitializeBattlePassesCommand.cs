/*
 * Gives each available battle pass without stored data a start for its login count, and corrects
 * future timestamps of recurring passes that already have data.
 */
namespace Corvel.Model.Shop;

using Newtonsoft.Json;

/// <summary>Lets passes begin: from their start on the player's days in a row count.</summary>
public sealed class InitializeBattlePassesCommand(
    BattlepassModel battlepassModel, IAvailabilityResolverModel availabilityResolver) : ModelCommand
{
    /// <summary>
    /// The concrete type is needed because ForgetFutureClock is not part of IBattlepassModel.
    /// </summary>
    [JsonProperty] ModelRef<BattlepassModel>? _battlepassModel = battlepassModel?.ToRef();
    [JsonProperty] ModelRef<IAvailabilityResolverModel>? _availabilityResolver = availabilityResolver?.ToRef();

    public InitializeBattlePassesCommand() : this(null!, null!) { }

    public override void Execute(ModelCommandContext context)
    {
        var (model, config) = (_battlepassModel.GetRequired(), context.GetConfigProvider());
        foreach (var pass in context.GetShopData().GetAllAvailableBattlepasses(_availabilityResolver.GetRequired(), context.Time))
        {
            // Setting the start creates an entry, so the next run takes the other branch and
            // doesn't overwrite a later start.
            if (!model.ContainsBattlepassData(pass.Id))
                model.SetRegularityStartTimestamp(pass.Id, pass.Definition.StartDate);
            else if (pass.IsRecurring)
                model.ForgetFutureClock(pass.Id, BattlepassHelper.GetNextReset(pass.Definition, config, context.Time), context.Time);
        }
    }
}
