namespace Corvel.Model.Shop;

using Newtonsoft.Json;

/// <summary>Starts passes over whose time has come. What lay there unclaimed comes by post.</summary>
public sealed class ResetRecurringBattlepassesCommand(
    IBattlepassModel battlepassModel, PlayerInventory playerInventory, IAvailabilityResolverModel availabilityResolver,
    InboxModel inboxModel) : ModelCommand
{
    [JsonProperty] ModelRef<IBattlepassModel>? _battlepassModel = battlepassModel?.ToRef();
    [JsonProperty] ModelRef<PlayerInventory>? _playerInventory = playerInventory?.ToRef();
    [JsonProperty] ModelRef<IAvailabilityResolverModel>? _availabilityResolver = availabilityResolver?.ToRef();
    [JsonProperty] ModelRef<InboxModel>? _inboxModel = inboxModel?.ToRef();

    public ResetRecurringBattlepassesCommand() : this(null!, null!, null!, null!) { }

    public override void Execute(ModelCommandContext context)
    {
        var (model, inventory, inbox) = (_battlepassModel.GetRequired(), _playerInventory.GetRequired(), _inboxModel.GetRequired());
        foreach (var pass in context.GetShopData().GetAllAvailableBattlepasses(_availabilityResolver.GetRequired(), context.Time))
        {
            var reset = model.GetResetTimestamp(pass.Id);
            if (!pass.IsRecurring || context.Time < reset) continue;
            if (reset != 0) BattlepassHelper.SendMissedRewards(pass, inventory, model, inbox, context.Time);
            model.ResetBattlepass(pass.Id, reset);
            model.SetResetTimestamp(pass.Id, BattlepassHelper.GetNextReset(pass.Definition, context.GetConfigProvider(), context.Time));
            BattlepassHelper.ForgetProgress(pass, inventory);
        }
    }
}
