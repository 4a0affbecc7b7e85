/*
 * Compares the tags in the event rules of all records with a table of tags for each game event.
 * CollectTags builds that table from enum names, TagParser's formats and ids in the content
 * itself, so new heroes or shop products bring their tags along. FindMistakes then looks up each
 * rule's event and reports the tags that are not in its row. An event or tag that is new in the
 * code must be added to the table too, or rules that use it are reported.
 */
namespace Corvel.Client.Tests.Content;

using static Corvel.Model.TagParser;

/// <summary>Can that happen which tasks, offers and reports wait for? With a tag that no event ever has, they wait for ever.</summary>
sealed class UnheardTags : IContentCheck
{
    /// <summary>Lessons have a check of their own, and whoever opens a page of ours names it as they like.</summary>
    static readonly GameEvent[] s_leftOut = [GameEvent.ChangeState, GameEvent.TutorialCompleted, GameEvent.OpenSocial];

    /// <summary>
    /// Empty tags are passed over. An event without a row gives an empty set from the lookup, not
    /// an exception, so each tag written for it is reported.
    /// </summary>
    public IEnumerable<string> FindMistakes(WrittenContent content)
    {
        var tags = CollectTags(content);
        return from record in content.Records
               where record.Read is IEventRuleDefinition
               let rule = (IEventRuleDefinition)record.Read
               where !s_leftOut.Contains(rule.RuleEvent)
               from tag in rule.RuleTags
               where tag.Length > 0 && !tags[rule.RuleEvent].Contains(tag)
               select record.Mistake($"{rule.RuleEvent} never has the tag \"{tag}\"", "TagParser.Formats.cs writes them all");
    }

    /// <summary>
    /// The arrays are built from small to large: stages and heroes are used alone for some events
    /// and again as parts of fights.
    /// </summary>
    static ILookup<GameEvent, string> CollectTags(WrittenContent content)
    {
        var (game, missions) = (content.Game, content.Game.GetStoryProvider().GetMissionDefinitions());
        string[] modes = Enum.GetNames<GameplayMode>(), levels = [.. Number(level => $"Level_{level}")];
        // The mode's name must stay in front: PortalAdvanceNode takes stages[..1], which is that
        // name without the numbered stages.
        string[] stages = [GameplayMode.Portal.ToString(), .. Number(FormatPortalStageTag)];
        string[] heroes = [.. game.GetCharacterProvider().Definitions.SelectMany(hero => hero.Tags), .. Enum.GetNames<Rarity>(), .. Number(FormatLevelTag)];
        // What a finished fight can be tagged with: mode, stage, heroes, outcome, story chapter
        // and mission, difficulty, diary set, lab floor, and one to five heroes of a colour.
        string[] fights =
        [
            .. modes, .. stages, .. heroes, .. Enum.GetNames<EndCondition>(), .. Enum.GetNames<PortalBattleType>(), FormatRainbowTeam(), FormatAllTeamAlive(),
            .. missions.Select(mission => FormatStoryChapterTag(mission.ChapterNumber)), .. missions.Select(mission => FormatStoryMissionTag(mission.MissionNumber)),
            StoryProgressModel.DefaultDifficultyId, .. content["DiarySetDefinition"].Select(diary => diary.Id),
            .. from color in Enum.GetValues<FactionColor>() from count in Enumerable.Range(1, 5) select FormatFactionCount(color, count),
            .. content["LabFloorDefinition"].Select(floor => (LabFloorDefinition)floor.Read).SelectMany(floor => new[] { FormatLabVariantTag(floor), FormatFloorNumberTag(floor) }),
        ];
        (GameEvent Event, string[] Tags)[] events =
        [
            (GameEvent.CombatEnded, fights), (GameEvent.GachaPull, heroes), (GameEvent.LevelUp, heroes),
            (GameEvent.GemsMatchedOrActivated, [.. modes, .. Enum.GetValues<FactionColor>().Select(FormatMatchColor)]),
            (GameEvent.GemMatchesCreated, [.. modes, FormatMatchSizeOrMore(4), FormatMatchSizeOrMore(5)]),
            (GameEvent.PortalAdvanceStage, stages), (GameEvent.PortalAdvanceNode, stages[..1]),
            (GameEvent.DispatchBounty, levels), (GameEvent.CompleteBounty, levels), (GameEvent.UpgradeEquipment, [.. levels, FormatEquipmentMaxLevelTag()]),
            (GameEvent.ClubBossEnded, [FormatClubBossDefeatedStatus(true), FormatClubBossDefeatedStatus(false), .. Number(FormatClubBossPlayerRankTag)]),
            (GameEvent.StorePurchase,
            [
                .. content["ShopProductDefinition"].Select(product => FormatShopProductTag(product.Id)),
                .. content["ShopSectionDefinition"].SelectMany(section => new[] { FormatStoreSectionTag(section.Id), FormatStoreSectionParentTag(section.Id) }),
            ]),
        ];
        // Flattens the rows into pairs of event and tag. A tag that comes twice, such as Portal in
        // both modes and stages, does no harm, since the lookup is only asked whether it contains
        // a tag.
        return events.SelectMany(known => known.Tags, (known, tag) => (known.Event, tag)).ToLookup(known => known.Event, known => known.tag);

        // Counts from 1 to 99, so a rule that waits for Level_100 is reported until this range
        // grows.
        static IEnumerable<string> Number(Func<int, string> format) => Enumerable.Range(1, 99).Select(format);
    }
}
