/*
 * Checks the outline of every adventure stage and then has a MoorWalk try all its lever positions,
 * turning what that finds into mistakes: places out of reach, traps, gates hidden in fog, gates
 * that close on the player and quests that can be passed by. The campaigns are read first, because
 * they decide how far the fog is cleared in their stages.
 */
namespace Corvel.Client.Tests.Content;

/// <summary>Can every place of the moor be reached, whatever the player does first, and can nobody lock themselves in?</summary>
sealed class LostWanderers : IContentCheck
{
    public IEnumerable<string> FindMistakes(WrittenContent content)
    {
        // Gives for each stage id the distances of all campaigns whose map lists it, as a stage
        // can belong to several.
        var reach = content["CampaignDefinition"].Select(record => (CampaignDefinition)record.Read)
            .SelectMany(campaign => content.Game.GetAdventureData().GetAdventureMapDefinition(campaign.Id)!.StageIds.Select(stage => (stage, campaign.FogClearArea)))
            .ToLookup(stage => stage.stage, stage => stage.FogClearArea.GetDistanceFromCenter() + 1);
        foreach (var record in content["AdventureStageDefinition"])
        {
            var stage = (AdventureStageDefinition)record.Read;
            // This has to come before the walk, whose constructor looks for the Start node and
            // throws if there is none.
            if (stage.Areas is null || stage.Nodes!.Count(node => node.NodeType == AdventureNodeType.Start) != 1
                || !stage.Nodes!.Any(node => node.NodeType is AdventureNodeType.End or AdventureNodeType.Portal))
            {
                yield return record.Mistake("it needs one way in, a way out, and its areas even if there are none", "Draw them");
                continue;
            }
            var walk = new MoorWalk(stage, content.Game.GetAdventureData());
            foreach (var place in stage.Nodes!.Where(node => !walk.Reaches(node.Id)))
                yield return record.Mistake($"nobody reaches {place.Id}", "Open a way, or let a lever open one");
            foreach (var (place, position) in walk.FindTraps())
                yield return record.Mistake($"with {position} nobody reaches {place} any more", "Give the player a way back to the lever");
            // The shortest distance counts, so that a gate must be near enough in the campaign
            // that clears the least fog.
            foreach (var (lever, gate) in walk.FindGatesInFog(reach[stage.Id].Min()))
                yield return record.Mistake($"{gate} lies in fog that cannot be lifted from the side of {lever}", "Bring them closer: a lever does not budge before");
            foreach (var (gate, lever) in walk.SnappingGates)
                yield return record.Mistake($"{gate} can close upon whoever moves {lever}", "Put a tile between them");
            foreach (var quest in walk.FindMissedQuests())
                yield return record.Mistake($"one can pass by {quest}, and then its quest is never done", "Let it stand in the only way");
        }
    }
}
