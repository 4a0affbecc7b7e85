namespace Corvel.Model.Migration;

using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using JsonSerializer = Orlend.Sdk.Serializers.JsonSerializer;

/// <summary>Forgets adventure campaigns that were never begun, and prepares the others for scheduled unlocks and support.</summary>
public sealed class PlayerModel_2_0_0_to_3_0_0() : SavedModelMigration<PlayerModel>("2.0.0", "3.0.0")
{
    const string AdventureModel = "AdventureModel";
    const string CampaignDetails = "CampaignDetails";
    const string SupportStorage = "SupportStorage";

    static readonly string[] PartsOfACampaign = [CampaignDetails, "CampaignProgress", "_allyInventories"];
    static readonly string[] UnlockFields = ["_scheduledUnlocks", "_areaScheduledUnlocks"];

    protected override void Migrate(JObject root, JsonSerializer serializer, ILoggingService log)
    {
        HandleAdventureCampaignDetailsModels(root, log);
        HandleAdventureModel(root, log);
        log.Info(() => "Migrated from PlayerModel 2.0.0 to 3.0.0.");
    }

    static void HandleAdventureCampaignDetailsModels(JObject root, ILoggingService log)
    {
        if (!root.TryGetValue<JObject>(AdventureModel, out var adventure))
        {
            log.Info(() => "No adventure model found. Migrating CampaignDetailsModels not needed.");
            return;
        }
        if (!adventure.TryGetValue<JObject>(CampaignDetails, out var campaigns))
        {
            log.Info(() => "No campaign-details model collection found. Migrating CampaignDetailsModels not needed.");
            return;
        }
        if (campaigns.Count == 0)
        {
            log.Info(() => "No campaign-details models found. Migrating CampaignDetailsModels not needed.");
            return;
        }
        RemoveUnstartedCampaigns(adventure, campaigns, log);
        InitializeScheduledUnlocksFields(campaigns, log);
    }

    static void RemoveUnstartedCampaigns(JObject adventure, JObject campaigns, ILoggingService log)
    {
        foreach (var campaign in campaigns.PropertyValues().ToList())
        {
            if (campaign.FlagAt("CampaignDetails.Started") || campaign.TextAt("CampaignDefinitionId") is not { } id)
                continue;
            foreach (var part in PartsOfACampaign)
            {
                if (adventure.TryGetValue<JObject>(part, out var models)) models.Remove(id);
            }
            log.Info(() => $"Migration: Removed data for unstarted campaign {id}.");
        }
        log.Info(() => "Migration: Removed data for all unstarted campaigns.");
    }

    static void InitializeScheduledUnlocksFields(JObject campaigns, ILoggingService log)
    {
        foreach (var campaign in campaigns.Properties())
        {
            if (!campaign.Value.TryGetValue<JObject>(CampaignDetails, out var details)) continue;
            foreach (var field in UnlockFields)
            {
                details[field] = new JArray();
                log.Info(() => $"Migration: Initialized {field} field for {campaign.Name}'s CampaignDetails.");
            }
        }
        log.Info(() => "Migration: Initialized _scheduledUnlocks and _areaScheduledUnlocks fields for all CampaignDetails.");
    }

    static void HandleAdventureModel(JObject root, ILoggingService log)
    {
        if (!root.TryGetValue<JObject>(AdventureModel, out var adventure))
        {
            log.Info(() => "No adventure model found. Migrating AdventureModel not needed.");
            return;
        }
        var emptyStorage = new JObject();
        adventure[SupportStorage] = emptyStorage;
        log.Info(() => $"Initialized new property AdventureModel.SupportStorage to {emptyStorage.ToString(Formatting.None)}");
    }
}
