namespace Corvel.Model.Shop;

using Newtonsoft.Json;

/// <summary>Opens the premium rewards of a pass to somebody who came on enough days in a row. Nothing else does.</summary>
public sealed class UnlockBattlepassPremiumRewardsCommand : ModelCommand
{
    [JsonProperty]
    ModelRef<IBattlepassModel>? _battlepassModel;

    [JsonProperty]
    ModelRef<IDailyLoginEventModel>? _loginModel;

    [JsonProperty]
    string _battlepassId = "";

    public UnlockBattlepassPremiumRewardsCommand()
    {
    }

    public UnlockBattlepassPremiumRewardsCommand(IBattlepassModel battlepassModel, IDailyLoginEventModel loginModel, string battlepassId)
    {
        _battlepassModel = battlepassModel.ToRef();
        _loginModel = loginModel.ToRef();
        _battlepassId = battlepassId;
    }

    public override void Execute(ModelCommandContext context)
    {
        var model = _battlepassModel.GetRequired();
        var pass = context.GetShopData().GetBattlepass(_battlepassId).Definition;
        if (BattlepassHelper.GetCurrentRegularityCount(_loginModel.GetRequired(), model, pass) < pass.RequiredRegularityInDays)
            throw new InvalidOperationException($"Tried to unlock premium rewards for battlepass {_battlepassId} without achieving regularity.");
        model.SetPremiumRewardUnlocked(_battlepassId, true);
    }
}
