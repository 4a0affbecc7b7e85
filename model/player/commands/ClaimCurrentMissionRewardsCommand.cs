namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>The player takes what the won mission brings.</summary>
public sealed class ClaimCurrentMissionRewardsCommand : ModelCommand
{
    [JsonProperty] ModelRef<CurrentMissionModel>? _currentMission;
    [JsonProperty] ModelRef<PlayerInventory>? _inventory;

    public ClaimCurrentMissionRewardsCommand() { }

    public ClaimCurrentMissionRewardsCommand(CurrentMissionModel currentMission, PlayerInventory mainInventory)
    {
        _currentMission = currentMission.ToRef();
        _inventory = mainInventory.ToRef();
    }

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
