namespace Corvel.Model.Migration;

using Newtonsoft.Json.Linq;

/// <summary>Takes back what a faulty task pass gave too often, and closes that pass.</summary>
public sealed class PlayerModel_0_0_0_to_1_0_0() : SavedModelMigration<PlayerModel>("0.0.0", "1.0.0")
{
    const string GreatShard = "GreatShard";
    const long MaxGreatShards = 1500;
    const string TaskPass = "TaskPass1";
    const string MissedRewards = "Battlepass.TaskPass1.MissedRewards";
    const string ClaimedRewards = "_claimedMilestoneRewards";
    const int MilestoneCount = 15;

    static IEnumerable<string> AllRewards => Enumerable.Range(1, MilestoneCount).SelectMany(milestone => new[]
    {
        $"{TaskPass}Milestone{milestone}.Reward.Free", $"{TaskPass}Milestone{milestone}.Reward.Premium",
    });

    protected override void Migrate(JObject root, JsonSerializer serializer, ILoggingService log)
    {
        HandleInventory(root, log);
        HandleInbox(root, log);
        HandleBattlepass(root, log);
    }

    static void HandleInventory(JObject root, ILoggingService log)
    {
        if (!root.TryGetValue<JArray>("MainInventory.Entries", out var entries)) return;
        foreach (var entry in entries)
        {
            var amount = entry.NumberAt("Amount");
            if (entry.TextAt("Details.DefinitionId") != GreatShard || amount <= MaxGreatShards) continue;
            log.Info(() => $"Migration: Changing amount of inventory entry {GreatShard} from {amount} to {MaxGreatShards}.");
            entry["Amount"] = MaxGreatShards;
        }
    }

    static void HandleInbox(JObject root, ILoggingService log)
    {
        if (!root.TryGetValue<JArray>("Inbox.InboxItems", out var items)) return;
        foreach (var item in items.ToList())
        {
            if (item.TextAt("Id") is not { } id || !id.StartsWith(MissedRewards, StringComparison.Ordinal) || item.FlagAt("IsClaimed"))
                continue;
            log.Info(() => $"Migration: Removing unclaimed inbox item {id}.");
            item.Remove();
        }
    }

    static void HandleBattlepass(JObject root, ILoggingService log)
    {
        if (!root.TryGetValue<JObject>("BattlepassModel", out var battlepass)
            || !battlepass.TryGetValue<JValue>($"_resetTimeStamps.{TaskPass}", out _))
            return;

        if (!battlepass.TryGetValue<JObject>(ClaimedRewards, out var claimed))
        {
            log.Info(() => "Migration: claimed milestone rewards is null!. Creating it and adding TaskPass1 to it with all milestones set as claimed.");
            battlepass[ClaimedRewards] = new JObject { [TaskPass] = new JArray(AllRewards) };
            return;
        }
        log.Info(() => "Migration: claimed milestone rewards is not null. Checking for TaskPass1.");
        if (!claimed.TryGetValue<JArray>(TaskPass, out var rewards))
        {
            log.Info(() => "Migration: TaskPass1 not found!. Adding it with all milestones set as claimed.");
            claimed[TaskPass] = new JArray(AllRewards);
            return;
        }
        log.Info(() => "Migration: TaskPass1 found!. Checking for any missing claimed milestones.");
        foreach (var reward in AllRewards.Except(rewards.Select(reward => reward.ToString())).ToList())
        {
            log.Info(() => $"Migration: Adding claimed milestone {reward}.");
            rewards.Add(reward);
        }
    }
}
