/*
 * Checks the notice board in three passes whose mistakes are joined in one list. The first follows
 * the board from level to level and sees that its places grow without gaps and that each errand
 * level they can draw has a time, heroes and pay. The second looks at the requirements and rewards
 * one by one. The third compares the configured number of titles with the texts that exist. The
 * passes share no state, so their order only decides the order of the mistakes.
 */
namespace Corvel.Client.Tests.Content;

using System.Globalization;

/// <summary>Can the notice board fill each of its places, and can whoever goes come back with pay?</summary>
sealed class UnkeptErrands : IContentCheck
{
    /// <summary>There are four heroes of each craft: four in one errand would often be asked for the same one.</summary>
    const int MostHeroes = 3;

    /// <summary>
    /// With fewer titles than this the same ones come back too soon; the number is compared with
    /// BulletinBoard.MaxQuestNameOptions.
    /// </summary>
    const int FewestTitles = 10;

    public IEnumerable<string> FindMistakes(WrittenContent content) => FindMistakesInPlaces(content).Concat(FindMistakesInErrands(content)).Concat(FindMissingTitles(content));

    static IEnumerable<string> FindMistakesInPlaces(WrittenContent content)
    {
        var places = content[nameof(BulletinBoardSlotDefinition)].Select(record => (Record: record, Place: (BulletinBoardSlotDefinition)record.Read)).ToList();
        // The highest errand level is also the last board level that is checked.
        var highest = content[nameof(BulletinBoardQuestLevelDefinition)].Max(record => ((BulletinBoardQuestLevelDefinition)record.Read).QuestLevel);
        var before = 0;
        for (var level = 1; level <= highest; level++)
        {
            // Sorted by slot, because the gap check below compares each slot with its position.
            var own = places.Where(place => place.Place.BoardLevel == level).OrderBy(place => place.Place.Slot).ToList();
            // At level 1 before is still 0, so only an empty board is reported there. Later, 3
            // places at one level and 2 at the next are a mistake. It is put on the last place in
            // the list, since a place that is missing has no record of its own.
            if (own.Count == 0 || own.Count < before)
                yield return places[^1].Record.Mistake($"the board has {own.Count} places at level {level}, and {before} below", "A board that grows loses none");
            // Slots 0, 1, 3 give position 2 with slot 3, so place 2 is missing. One gap shifts all
            // places after it, hence only the first is reported.
            foreach (var (index, place) in own.Index().Where(place => place.Item.Place.Slot != place.Index).Take(1))
                yield return place.Record.Mistake($"place {index} is missing at board level {level}", "Count the places from 0, without gaps");
            before = own.Count;
        }
        foreach (var (record, place) in places)
        {
            // The first weight belongs to errand level 1, so 1 is added to the index: weights 0,
            // 5, 0 mean that only level 2 is drawn. Levels of weight zero need no records.
            var wanted = Weights(place).Index().Where(weight => weight.Item > 0).Select(weight => weight.Index + 1).ToList();
            if (wanted.Count == 0) yield return record.Mistake("it never holds an errand", "Write LevelWeight1");
            foreach (var level in wanted.Where(level => !IsComplete(content, level)))
                yield return record.Mistake($"an errand of level {level} lacks its time, its heroes or its pay", "Write a record of each kind for that level");
        }
    }

    static IEnumerable<string> FindMistakesInErrands(WrittenContent content)
    {
        foreach (var record in content[nameof(BulletinBoardRequirementDefinition)])
        {
            var needed = (BulletinBoardRequirementDefinition)record.Read;
            if (needed.CharacterCount > MostHeroes)
                yield return record.Mistake($"it asks for {needed.CharacterCount} heroes", $"Ask for {MostHeroes} at most");
            // A record without a list of rarities passes, because a comparison with null is false.
            if (needed.RarityRequirement?.Count > needed.CharacterCount)
                yield return record.Mistake("it asks for more rarities than heroes", "Name one for each hero");
        }
        foreach (var record in content[nameof(BulletinBoardRewardDefinition)])
        {
            // Searches the reward as it is written, before it is parsed. A reward that is null
            // passes.
            if (((BulletinBoardRewardDefinition)record.Read).RewardsRaw?.Contains("LootDrop{", StringComparison.Ordinal) == true)
                yield return record.Mistake("nobody opens the loot drop that it pays", "Pay with what is in it");
        }
    }

    static IEnumerable<string> FindMissingTitles(WrittenContent content)
    {
        // The id of this record is also the key under which the game's config gives the number.
        // First throws if the record is gone, so renaming it means changing it here.
        var record = content.Records.First(record => record.Id == "BulletinBoard.MaxQuestNameOptions");
        var titles = content.Game.GetConfigProvider().GetConfig<long>(record.Id);
        var texts = ShippedContent.GetTexts(content.Game);
        if (titles < FewestTitles)
            yield return record.Mistake($"{titles} titles soon repeat themselves", $"Write {FewestTitles} or more");
        // Titles are numbered from 1 up to and including the configured number: 12 titles need
        // Line1 to Line12.
        for (var line = 1; line <= titles; line++)
        {
            var key = string.Create(CultureInfo.InvariantCulture, $"BulletinBoard.View.Quest.Title.Line{line}");
            if (!texts.ContainsKey(key))
                yield return record.Mistake($"its text \"{key}\" is not written", "Add it to JsonLocalizationData/en-US");
        }
    }

    /// <summary>
    /// A level needs at least one record of each of the three kinds: quest level, requirement and
    /// reward.
    /// </summary>
    static bool IsComplete(WrittenContent content, int level) =>
        content[nameof(BulletinBoardQuestLevelDefinition)].Any(record => ((BulletinBoardQuestLevelDefinition)record.Read).QuestLevel == level)
        && content[nameof(BulletinBoardRequirementDefinition)].Any(record => ((BulletinBoardRequirementDefinition)record.Read).QuestLevel == level)
        && content[nameof(BulletinBoardRewardDefinition)].Any(record => ((BulletinBoardRewardDefinition)record.Read).QuestLevel == level);

    /// <summary>
    /// In the order of the levels, because the caller turns the position into the errand level. A
    /// tenth weight would have to be added at the end.
    /// </summary>
    static int[] Weights(BulletinBoardSlotDefinition place) =>
    [
        place.LevelWeight1, place.LevelWeight2, place.LevelWeight3, place.LevelWeight4, place.LevelWeight5,
        place.LevelWeight6, place.LevelWeight7, place.LevelWeight8, place.LevelWeight9,
    ];
}
