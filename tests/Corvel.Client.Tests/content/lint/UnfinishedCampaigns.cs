namespace Corvel.Client.Tests.Content;

/// <summary>Can each campaign of the moor be completed, and does its content keep to what saved campaigns rely on?</summary>
sealed class UnfinishedCampaigns : IContentCheck
{
    /// <summary>Fairs are announced for so long.</summary>
    static readonly DateTimeOffset s_lastYear = new(2031, 12, 1, 0, 0, 0, TimeSpan.Zero);

    readonly MissingPictures pictures = new();

    public IEnumerable<string> FindMistakes(WrittenContent content) =>
        content["CampaignDefinition"].SelectMany(record => CheckCampaign(record, content))
            .Concat(content["AdventureStageDefinition"].SelectMany(record => CheckStage(record, content)))
            .Concat(content["AdventureStageEffectsDefinition"].SelectMany(record => CheckEffects(record, content)))
            .Concat(content["AdventureMissionDefinition"].SelectMany(record => CheckBattle(record, content)))
            .Concat(CheckFairs([.. content["EventCampaignDefinition"]], content.Game.GetAdventureData()))
            .Concat(FindDullMonths([.. content["EventCampaignDefinition"]], [.. content["TokenEventDefinition"].Select(record => (TokenEventDefinition)record.Read)]))
            .Concat(content["AdventureRewardDefinition"].Concat(content["AdventureQuestDefinition"]).Concat(content["CampaignDefinition"])
                .Where(record => record.Written.ToString().Contains("LootDrop{"))
                .Select(record => record.Mistake("nobody opens its loot drop", "Name the things themselves")))
            .Concat(from record in content["AdventureQuestDefinition"]
                    let pay = InventoryParser.ParseToItemDefinitions(((AdventureQuestDefinition)record.Read).RewardString ?? "", allowProperties: false)
                    where pay.Count != 1
                    select record.Mistake($"it pays {pay.Count} things, and its row shows one", "Name one"));

    IEnumerable<string> CheckCampaign(ContentRecord record, WrittenContent content)
    {
        var campaign = (CampaignDefinition)record.Read;
        var definitions = content.Game.GetAdventureData();
        var isEvent = definitions.EventCampaignDefinitions.Any(fair => fair.CampaignDefinitionId == campaign.Id);
        if (!campaign.Id.Contains(isEvent ? AdventureModel.EventCampaignTeamIdentifier : "Campaign")
            || definitions.CampaignDefinitions.Any(other => other.Id != campaign.Id && other.Id.StartsWith(campaign.Id, StringComparison.Ordinal)))
        {
            yield return record.Mistake("its battle teams cannot be told from those of others", "Ids contain \"Campaign\", those of events \"ECampaign\", and none begins another");
        }
        foreach (var state in new[] { CampaignCardState.Open, CampaignCardState.Locked })
        {
            var book = new CampaignCardViewModel(campaign, new CampaignDetails(), state) { EventCampaignId = isEvent ? campaign.Id : "" };
            if (!pictures.Exists(book.CampaignCardImage))
                yield return record.Mistake($"its book has no cover \"{book.CampaignCardImage}\"", "Draw it; fairs name theirs with its folder");
        }
        if (!campaign.CampaignUnlocked)
            yield return record.Mistake("it is shut for good", "Let it be CampaignComingSoon instead");
        if (campaign.CampaignComingSoon) yield break;

        var stages = definitions.GetAdventureStages(campaign.Id);
        var steps = stages.SelectMany(stage => stage.Nodes!).SelectMany(node => node.NodeStepDefinitions!).ToList();
        foreach (var questId in campaign.DefaultQuests.Concat(steps.Where(step => step.NodeStepType == NodeStepType.StartQuest).Select(step => step.Param1)))
        {
            var quest = definitions.GetAdventureQuestDefinition(questId);
            if (CountChances(quest, campaign, stages, steps, content.Game) is var chances && chances < quest.RequiredProgress)
                yield return record.Mistake($"its quest {questId} asks for {quest.RequiredProgress}, and only {chances} are certain", "Ask for less");
        }
    }

    /// <summary>How often the player can do what a quest counts, at least.</summary>
    static int CountChances(
        AdventureQuestDefinition quest, CampaignDefinition campaign, IReadOnlyList<AdventureStageDefinition> stages,
        List<AdventureNodeStepDefinition> steps, Orlend.Sdk.ModelFramework.IContentManager game)
    {
        var nodes = stages.SelectMany(stage => stage.Nodes!);
        return quest.RuleEvent switch
        {
            GameEvent.AdventureClearFog => stages.Sum(stage => stage.StageFlagsDefinition!.Flags.Count(flags => (flags & (AdventureTileFlags.Fog | AdventureTileFlags.Hidden)) == AdventureTileFlags.Fog))
                / (1 + 3 * campaign.FogClearArea.GetDistanceFromCenter() * (campaign.FogClearArea.GetDistanceFromCenter() + 1)),
            GameEvent.AdventureEnemyDefeated => steps.Where(step => step.NodeStepType == NodeStepType.StartBattle)
                .Select(step => game.GetAdventureData().GetAdventureMissionDefinitions().First(mission => mission.Id == step.Param1))
                .SelectMany(mission => game.GetBattleDataProvider().GetBattleLevelDefinition(mission.LevelId).EnemyWaveDefinitions)
                .SelectMany(wave => wave.WaveEnemyLayoutDefinitions)
                .Select(foe => game.GetEnemyProvider().GetDefinition(foe.Id))
                .Count(foe => Counts([.. foe.Tags, foe.Id])),
            _ => nodes.Count(node => Counts([node.Id, node.NodeType.ToString()])),
        };

        bool Counts(HashSet<string> tags) => TagUtility.MatchesTags(tags, quest.Tags.RequiredTags)
            && TagUtility.MatchesDiscreteTags(tags, quest.Tags.TriggerTags);
    }

    static IEnumerable<string> CheckStage(ContentRecord record, WrittenContent content)
    {
        var stage = (AdventureStageDefinition)record.Read;
        var grid = new TileGrid(stage.StageFlagsDefinition!, new HexGridDirectionOffsetProvider());
        var dialogs = content.Game.GetCharacterDialogProvider().DefinitionSequences;
        foreach (var node in stage.Nodes!)
        {
            var tile = new TileIndex(node.XCoord, node.YCoord);
            if (!grid.HasFlags(tile, AdventureTileFlags.Interactable) || grid.HasFlags(tile, AdventureTileFlags.Collision))
                yield return record.Mistake($"the ground of {node.Id} must be free and marked as a place", "Draw the map anew with the program beside it");
            foreach (var step in node.NodeStepDefinitions!)
            {
                if (step.NodeStepType == NodeStepType.None || (step.NodeStepType == NodeStepType.ShowDialog && !dialogs.ContainsKey(step.Param1)))
                    yield return record.Mistake($"{step.Id} does nothing", "Name something that exists");
            }
        }
        if (stage.PuzzleTriggers!.Any(trigger => trigger.TargetIds.Except(stage.PuzzleTargets!.Select(target => target.Id)).Any()))
            yield return record.Mistake("a trigger moves nothing", "Name what it opens");
    }

    IEnumerable<string> CheckEffects(ContentRecord record, WrittenContent content)
    {
        var effects = (AdventureStageEffectsDefinition)record.Read;
        var grounds = content.Game.GetAdventureData().GetAdventureBackgroundTilesetDefinition("Moor").TileAssetKeys!;
        var addresses = effects.OverlayEffects!.Select(overlay => overlay.EffectPrefabPath)
            .Concat(effects.DecorationEffects!.SelectMany(things => things.EffectPrefabPaths!))
            .Concat(effects.LiquidAreas!.SelectMany(liquid => new[] { liquid.EffectTilePath, liquid.EffectMaterialPath }));
        foreach (var address in addresses.Where(address => !pictures.Exists(address))) yield return record.Mistake($"nothing lies at \"{address}\"", "Name a file of assets/moor");
        var targets = effects.DecorationEffects!.SelectMany(things => things.TargetTiles!).Concat(effects.LiquidAreas!.SelectMany(liquid => liquid.TargetTiles!));
        foreach (var target in targets.Except(grounds)) yield return record.Mistake($"no ground is called \"{target}\"", "Look into stages/tileset.json");
    }

    static IEnumerable<string> CheckBattle(ContentRecord record, WrittenContent content)
    {
        var mission = (AdventureMissionDefinition)record.Read;
        if (string.IsNullOrEmpty(mission.MissionReward))
            yield return record.Mistake("nothing is paid for winning it", "Name a reward: it is what a new beginning brings");
        if (content.Game.GetBattleDataProvider().GetBattleLevelDefinition(mission.LevelId).IsEnragingBattle)
            yield return record.Mistake("its foe enrages, which ends the battle after some turns", "Choose another level");
    }

    static IEnumerable<string> CheckFairs(List<ContentRecord> records, IAdventureDefinitionProvider definitions)
    {
        foreach (var (record, next) in records.Zip(records.Skip(1).Append(null)))
        {
            var fair = (EventCampaignDefinition)record.Read;
            if (next is null ? fair.StartDate < s_lastYear.ToUnixTimeMilliseconds() : ((EventCampaignDefinition)next.Read).StartDate < fair.EndDate)
                yield return record.Mistake("fairs follow each other, one at a time, to the end of 2031", "Change its dates, or write more");
            var unlocks = from stage in definitions.GetAdventureStages(fair.CampaignDefinitionId)
                          from node in stage.Nodes!
                          from step in node.NodeStepDefinitions!
                          where step.NodeStepType is NodeStepType.AreaScheduledUnlock or NodeStepType.ScheduledUnlock
                          select definitions.GetScheduledUnlockDefinition(step.Param1).UnlockDate;
            if (unlocks.Any(date => date <= fair.StartDate || date >= fair.EndDate))
                yield return record.Mistake("a part of it opens before or after the fair", "Choose a day of the fair");
        }
    }
    static IEnumerable<string> FindDullMonths(List<ContentRecord> fairs, List<TokenEventDefinition> festivals)
    {
        for (var month = new DateTimeOffset(2027, 1, 1, 0, 0, 0, TimeSpan.Zero); month <= s_lastYear; month = month.AddMonths(1))
        {
            var (start, end) = (month.ToUnixTimeMilliseconds(), month.AddMonths(1).ToUnixTimeMilliseconds());
            if (!festivals.Exists(festival => festival.StartDate < end && festival.EndDate > start)
                && !fairs.Exists(record => record.Read is EventCampaignDefinition fair && fair.StartDate < end && fair.EndDate > start))
                yield return fairs[0].Mistake($"there is neither a festival nor a fair in {month:yyyy-MM}", "Let the program beside the maps write one");
        }
    }
}
