/*
 * Clears the stored state of battle passes whose end has come, after mailing the player the
 * rewards that were reached but not claimed.
 */
namespace Corvel.Model.Shop;

using Newtonsoft.Json;

/// <summary>Forgets passes that are over. What lay there unclaimed comes by post.</summary>
public sealed class CleanExpiredBattlepassesCommand(
    IBattlepassModel battlepassModel, PlayerInventory playerInventory, InboxModel inboxModel) : ModelCommand
{
    [JsonProperty] ModelRef<IBattlepassModel>? _battlepassModel = battlepassModel?.ToRef();
    [JsonProperty] ModelRef<PlayerInventory>? _playerInventory = playerInventory?.ToRef();
    [JsonProperty] ModelRef<InboxModel>? _inboxModel = inboxModel?.ToRef();

    public CleanExpiredBattlepassesCommand() : this(null!, null!, null!) { }

    public override void Execute(ModelCommandContext context)
    {
        var (model, inventory) = (_battlepassModel.GetRequired(), _playerInventory.GetRequired());
        foreach (var pass in context.GetShopData().GetAllBattlepasses())
        {
            // An end date of 0 means that the pass doesn't end. The end itself counts as over:
            // with EndDate 1000, the pass is cleaned at 1000 but not at 999.
            if (pass.Definition.EndDate == 0 || pass.Definition.EndDate > context.Time || !model.ContainsBattlepassData(pass.Id))
                continue;
            // Must come first, since it reads the claims, the premium flag and the currency amount
            // that the next two calls wipe.
            BattlepassHelper.SendMissedRewards(pass, inventory, model, _inboxModel.GetRequired(), context.Time);
            model.ClearBattlepassData(pass.Id);
            BattlepassHelper.ForgetProgress(pass, inventory);
        }
    }
}
