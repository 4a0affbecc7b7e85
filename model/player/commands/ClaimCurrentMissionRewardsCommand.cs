namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>The player takes what the won mission brings.</summary>
public sealed class ClaimCurrentMissionRewardsCommand(
    CurrentMissionModel currentMission, PlayerInventory mainInventory) : ModelCommand
{
    [JsonProperty] ModelRef<CurrentMissionModel>? _currentMission = currentMission?.ToRef();
    [JsonProperty] ModelRef<PlayerInventory>? _inventory = mainInventory?.ToRef();

    public ClaimCurrentMissionRewardsCommand() : this(null!, null!) { }

    public override void Execute(ModelCommandContext context)
    {
        var mission = _currentMission!.Ref!;
        var inventory = _inventory!.Ref!;
        var transaction = mission.GetClaimableReward().CreateTransaction();
        if (!inventory.CommitTransaction(transaction))
            throw new InvalidOperationException(
                $"Committing transaction to Inventory failed. TransactionId: {transaction.Id}");
        mission.ClaimReward();
        inventory.SetupForAnalytics(context.AnalyticsManager);
    }
}
