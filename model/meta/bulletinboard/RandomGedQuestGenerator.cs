namespace Corvel.Model.BulletinBoard;

/// <summary>Draws errands from content. Device and service draw the same ones, so the order of the draws is fixed.</summary>
public sealed class RandomGedQuestGenerator(
    IQuestDetailsGenerator questDetailsGenerator,
    IBulletinBoardDefinitionProvider definitionProvider,
    IConfigProvider configProvider) : IQuestGenerator
{
    /// <summary>More crafts than these would hardly ever find a team.</summary>
    const int MaxFactions = 2;

    public static RandomGedQuestGenerator CreateForTime(
        IBulletinBoardDefinitionProvider definitionProvider, IConfigProvider configProvider, long time) =>
        new(new RandomGedQuestDetailsGenerator(definitionProvider, new RandomModel(time)), definitionProvider, configProvider);

    public BulletinBoardQuest? GenerateQuest(int slot, int boardLevel, List<int> usedLocalizationIds)
    {
        if (!definitionProvider.BulletinBoardSlotDefinitions.Any(place => place.Slot == slot && place.BoardLevel == boardLevel))
            return null;
        var questLevel = questDetailsGenerator.GetQuestLevel(boardLevel, slot);
        var requirement = questDetailsGenerator.GetRequirementDefinition(questLevel);
        var factions = questDetailsGenerator.GetFactionRequirements(requirement.CharacterCount, MaxFactions);
        var rarities = MatchRarityCount(requirement.RarityRequirement ?? [], factions.Count);
        var reward = questDetailsGenerator.GetRewardDefinition(questLevel);
        var story = questDetailsGenerator.GetLocalizationID(slot, configProvider.GetMaxLocalizationId(), usedLocalizationIds);
        return new BulletinBoardQuest(new QuestCharacterSelectionRequirements(factions, rarities), reward.Id, questLevel, story, slot);
    }

    /// <summary>Where content says nothing about a hero, anybody will do.</summary>
    static IEnumerable<Rarity> MatchRarityCount(IReadOnlyList<Rarity> rarities, int count) => rarities.Count >= count
        ? rarities
        : rarities.Concat(Enumerable.Repeat(Rarity.Good, count - rarities.Count)).OrderDescending();
}

public sealed class RandomGedQuestDetailsGenerator : IQuestDetailsGenerator
{
    const int LocalizationIdRange = 999_999;

    readonly IBulletinBoardDefinitionProvider _definitionProvider;
    readonly IRandomModel _randomModel;
    readonly int _localizationIdStartingPoint;

    public RandomGedQuestDetailsGenerator(IBulletinBoardDefinitionProvider definitionProvider, IRandomModel randomModel)
    {
        _definitionProvider = definitionProvider;
        _randomModel = randomModel;
        randomModel.Next(); // neighbouring seeds begin alike
        _localizationIdStartingPoint = randomModel.Next(LocalizationIdRange);
    }

    public int GetQuestLevel(int boardLevel, int slot)
    {
        var place = _definitionProvider.BulletinBoardSlotDefinitions.First(place => place.Slot == slot && place.BoardLevel == boardLevel);
        return _randomModel.WeightedNext(
        [
            place.LevelWeight1, place.LevelWeight2, place.LevelWeight3, place.LevelWeight4, place.LevelWeight5,
            place.LevelWeight6, place.LevelWeight7, place.LevelWeight8, place.LevelWeight9,
        ]) + 1;
    }

    public BulletinBoardRequirementDefinition GetRequirementDefinition(int questLevel) =>
        _definitionProvider.BulletinBoardRequirementDefinitions.First(requirement => requirement.QuestLevel == questLevel);

    public BulletinBoardRewardDefinition GetRewardDefinition(int questLevel)
    {
        var rewards = _definitionProvider.BulletinBoardRewardDefinitions.Where(reward => reward.QuestLevel == questLevel).ToList();
        return rewards[_randomModel.WeightedNext(rewards.ConvertAll(reward => reward.RewardWeight))];
    }

    public List<FactionColor> GetFactionRequirements(int characterCount, int maxFactions)
    {
        var all = Enum.GetValues<FactionColor>();
        FactionColor[] pool = [.. Enumerable.Range(0, maxFactions).Select(_ => _randomModel.GetRandomElement(all))];
        return [.. Enumerable.Range(0, characterCount).Select(_ => _randomModel.GetRandomElement(pool)).ToList().Order()];
    }

    public int GetLocalizationID(int slot, int max, List<int>? usedLocalizationIds)
    {
        max = System.Math.Max(max, 1);
        for (var attempt = 0; attempt < max; attempt++)
        {
            var id = (slot + attempt + _localizationIdStartingPoint) % max + 1;
            if (usedLocalizationIds?.Contains(id) != true) return id;
        }
        throw new InvalidOperationException("Could not create unique localization index for Bulletin Board quest. "
            + "Check Config BulletinBoard.MaxQuestNameOptions and add more quest localizations.");
    }
}
