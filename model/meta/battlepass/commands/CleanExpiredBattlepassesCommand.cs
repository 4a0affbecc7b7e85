namespace Corvel.Model.Shop;

using Newtonsoft.Json;

/// <summary>Forgets passes that are over. What lay there unclaimed comes by post.</summary>
public sealed class CleanExpiredBattlepassesCommand : ModelCommand
{
    [JsonProperty]
    ModelRef<IBattlepassModel>? _battlepassModel;

    [JsonProperty]
    ModelRef<PlayerInventory>? _playerInventory;

    [JsonProperty]
    ModelRef<InboxModel>? _inboxModel;

    public CleanExpiredBattlepassesCommand()
    {
    }

    public CleanExpiredBattlepassesCommand(IBattlepassModel battlepassModel, PlayerInventory playerInventory, InboxModel inboxModel)
    {
        _battlepassModel = battlepassModel.ToRef();
        _playerInventory = playerInventory.ToRef();
        _inboxModel = inboxModel.ToRef();
    }

    public override void Execute(ModelCommandContext context)
    {
        var (model, inventory) = (_battlepassModel.GetRequired(), _playerInventory.GetRequired());
        foreach (var pass in context.GetShopData().GetAllBattlepasses())
        {
            if (pass.Definition.EndDate == 0 || pass.Definition.EndDate > context.Time || !model.ContainsBattlepassData(pass.Id))
                continue;
            BattlepassHelper.SendMissedRewards(pass, inventory, model, _inboxModel.GetRequired(), context.Time);
            model.ClearBattlepassData(pass.Id);
            BattlepassHelper.ForgetProgress(pass, inventory);
        }
    }
}
