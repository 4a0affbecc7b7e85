namespace Corvel.Model.Shop;

using Newtonsoft.Json;

/// <summary>Opens the premium rewards of a pass to somebody who came on enough days in a row. Nothing else does.</summary>
public sealed class UnlockBattlepassPremiumRewardsCommand(
    IBattlepassModel battlepassModel, IDailyLoginEventModel loginModel, string battlepassId) : ModelCommand
{
    [JsonProperty] ModelRef<IBattlepassModel>? _battlepassModel = battlepassModel?.ToRef();
    [JsonProperty] ModelRef<IDailyLoginEventModel>? _loginModel = loginModel?.ToRef();
    [JsonProperty] string _battlepassId = battlepassId;

    public UnlockBattlepassPremiumRewardsCommand() : this(null!, null!, "") { }

    public override void Execute(ModelCommandContext context)
    {
        var model = _battlepassModel.GetRequired();
        var pass = context.GetShopData().GetBattlepass(_battlepassId).Definition;
        if (BattlepassHelper.GetCurrentRegularityCount(_loginModel.GetRequired(), model, pass) < pass.RequiredRegularityInDays)
            throw new InvalidOperationException($"Tried to unlock premium rewards for battlepass {_battlepassId} without achieving regularity.");
        model.SetPremiumRewardUnlocked(_battlepassId, true);
    }
}
