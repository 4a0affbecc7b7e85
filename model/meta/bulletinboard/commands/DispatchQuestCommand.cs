namespace Corvel.Model.BulletinBoard;

using Newtonsoft.Json;

/// <summary>Heroes leave for an errand.</summary>
public sealed class DispatchQuestCommand : ModelCommand
{
    [JsonProperty] ModelRef<IBulletinBoardModel>? _bulletinBoard;
    [JsonProperty] List<ModelRef<ICharacterItem>> _selectedCharacters = [];
    [JsonProperty] ModelRef<IEventRuleBrokerModel>? _eventBroker;
    [JsonProperty] int _questSlot;

    public DispatchQuestCommand() { }

    public DispatchQuestCommand(
        IBulletinBoardModel bulletinBoard, IEventRuleBrokerModel eventBroker, int questSlot, ICharacterItem[] characterItems)
    {
        characterItems.ThrowIfNull(nameof(characterItems));
        questSlot.ThrowIfNegative(nameof(questSlot));
        _bulletinBoard = bulletinBoard.ToRef();
        _eventBroker = eventBroker.ToRef();
        _questSlot = questSlot;
        _selectedCharacters = [.. characterItems.Select(character => character.ToRef())];
    }

    public override void Execute(ModelCommandContext context)
    {
        var board = _bulletinBoard.GetRequired();
        var characters = _selectedCharacters.ConvertAll(character => character.GetRequired());
        var quest = board.Quests[_questSlot] ?? throw new InvalidOperationException($"Quest does not exist in slot {_questSlot}");
        if (!board.AreCharactersAvailable(characters) || characters.Distinct().Count() < characters.Count)
            throw new InvalidOperationException("Selected characters already in use");
        if (!characters.TrueForAll(character => character is InventoryItem { Scope: InventoryItemScope.Global, Amount: > 0 }))
            throw new InvalidOperationException("Selected characters are not in the roster");
        if (!quest.Requirements.RequirementsMet(characters))
            throw new InvalidOperationException("Selected characters do not meet the quest requirements");
        var level = context.GetGameData().GetBulletinBoardQuestLevelDefinition(quest.QuestLevel)
            ?? throw new InvalidOperationException($"There is no quest level {quest.QuestLevel}");
        if (!quest.TryStartQuest(characters, new Timer(context.Time, level.TimeToCompleteMs)))
            throw new InvalidOperationException("Unable to start quest");
        _eventBroker.GetRequired().EnterGameEventEntries(
            [new GameEventEntry(GameEvent.DispatchBounty, 1, TagParser.FormatQuestLevelTag(quest))]);
    }
}
