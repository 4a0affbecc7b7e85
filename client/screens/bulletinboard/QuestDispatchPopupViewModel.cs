namespace Corvel.UI.BulletinBoard;

using System.Globalization;

/// <summary>A place in the team for an errand.</summary>
public sealed class QuestDispatchSlotViewModel(int slot) : IViewModel
{
    public int Slot => slot;

    public InventoryItem? SelectedCharacter { get; private set; }

    /// <summary>The character, or nobody: for a list.</summary>
    public IReadOnlyList<InventoryItem> CharacterViewModel => SelectedCharacter is { } character ? [character] : [];

    public bool IsEmpty => SelectedCharacter is null;

    public void SetSelectedCharacter(InventoryItem character) => SelectedCharacter = character;

    public void ClearSelectedCharacter() => SelectedCharacter = null;
}

public enum QuestCharacterSelectionState
{
    CanBeSelected = 0,
    IsSelected = 1,
    CanNotBeSelected = 2,
}

/// <summary>A hero who fits the errand.</summary>
public sealed class QuestCharacterViewModel(InventoryItem character, bool isSelected, bool canBeSelected) : IViewModel
{
    public InventoryItem Character => character;

    public QuestCharacterSelectionState State { get; } = isSelected ? QuestCharacterSelectionState.IsSelected
        : canBeSelected ? QuestCharacterSelectionState.CanBeSelected
        : QuestCharacterSelectionState.CanNotBeSelected;
}

public enum BulletinBoardRequirementType
{
    None = 0,
    Faction = 1,
    Rarity = 2,
}

/// <summary>One thing that the errand asks of its team, and how far it is met.</summary>
public sealed class BulletinBoardRequirementViewModel : IViewModel
{
    readonly BulletinBoardRequirementType _requirementType;

    public BulletinBoardRequirementViewModel(FactionColor factionColor, bool requirementMet) : this(BulletinBoardRequirementType.Faction, requirementMet) => FactionColor = factionColor;

    public BulletinBoardRequirementViewModel(Rarity rarity, bool requirementMet) : this(BulletinBoardRequirementType.Rarity, requirementMet) => Rarity = rarity;

    BulletinBoardRequirementViewModel(BulletinBoardRequirementType type, bool requirementMet)
    {
        _requirementType = type;
        AddRequirementMet(requirementMet);
    }

    public FactionColor FactionColor { get; }

    public Rarity Rarity { get; }

    public int RequirementCount { get; private set; }

    public int RequirementsMet { get; private set; }

    public bool IsFaction => _requirementType == BulletinBoardRequirementType.Faction;

    public bool IsRarity => _requirementType == BulletinBoardRequirementType.Rarity;

    public bool RequirementMet => RequirementsMet >= RequirementCount;

    public string RequirementText => string.Create(CultureInfo.InvariantCulture, $"{RequirementsMet}/{RequirementCount}");

    /// <summary>Every hero is at least good.</summary>
    public bool ShouldShow => !IsRarity || Rarity != Rarity.Good;

    public void AddRequirementMet(bool requirementMet)
    {
        RequirementCount++;
        if (requirementMet) RequirementsMet++;
    }
}

/// <summary>Somebody is chosen for an errand. Only teams that the board accepts can be built.</summary>
public sealed class QuestDispatchPopupViewModel(int questSlot) : IViewModel
{
    [Inject] GameDataContainer _gameData = null!;
    [Inject] ILocalizationProvider _localizationProvider = null!;
    [Inject] PlayerInventory _inventory = null!;
    [Inject] IBulletinBoardModel _bulletinBoard = null!;

    public int QuestSlot => questSlot;

    public ITimedQuest? Quest => _bulletinBoard.Quests[questSlot];

    public List<ItemAmountDefinition> Rewards { get; private set; } = [];

    public List<QuestDispatchSlotViewModel> CharacterSlots { get; private set; } = [];

    public int RequirementCount => Quest is { } quest ? Math.Max(quest.Requirements.Rarities.Count, quest.Requirements.Factions.Count) : 0;

    public int QuestLocalizationId => Quest?.RandomStoryId ?? 0;

    public string QuestName => _localizationProvider.Get($"BulletinBoard.View.Quest.Title.Line{QuestLocalizationId}");

    public string QuestDescription => _localizationProvider.Get($"BulletinBoard.View.Quest.Description.Line{QuestLocalizationId}");

    public string RewardText => _localizationProvider.DescribeItems(Rewards);

    public string DurationText => _localizationProvider.Get("BulletinBoard.View.Dispatch.Time", CommonUIExtensions.GetFormattedTimerText(
        0, _gameData.GetBulletinBoardQuestLevelDefinition(Quest?.QuestLevel ?? 0)?.TimeToCompleteMs ?? 0, _localizationProvider));

    public List<InventoryItem> CharactersOfSlots => [.. CharacterSlots.Select(slot => slot.SelectedCharacter).OfType<InventoryItem>()];

    public bool CanDispatchQuest => Quest?.Requirements.RequirementsMet(CharactersOfSlots) == true;

    public bool HasSelectableCharacters => GetSelectableCharacters().Any();

    public IEnumerable<QuestCharacterViewModel> SelectableCharacters => GetSelectableCharacters();

    public IEnumerable<BulletinBoardRequirementViewModel> ShownRequirements => GetRequirements().Where(requirement => requirement.ShouldShow);

    /// <summary>Which craft nobody has time for, or that the heroes lack stars.</summary>
    public string WhoIsMissing
    {
        get
        {
            if (Quest is not { } quest) return "";
            var free = GetFreeCharacters().ToList();
            return quest.Requirements.GetUnfilledFactions(free) is [var faction, ..]
                ? _localizationProvider.Get("BulletinBoard.View.Dispatch.NobodyColor", _localizationProvider.Get($"FactionColor.{faction}"))
                : !quest.Requirements.RequirementsMet(free) || !HasSelectableCharacters
                    ? _localizationProvider.Get("BulletinBoard.View.Dispatch.NobodyRarity")
                    : _localizationProvider.Get("BulletinBoard.View.Dispatch.Hint");
        }
    }

    public void Initialize()
    {
        Rewards = _gameData.GetRewardsOf(Quest!);
        CharacterSlots = [.. Enumerable.Range(0, RequirementCount).Select(slot => new QuestDispatchSlotViewModel(slot))];
    }

    /// <summary>Whoever fits the errand is shown, even where the present team leaves no room.</summary>
    public IEnumerable<QuestCharacterViewModel> GetSelectableCharacters()
    {
        if (Quest is not { } quest) yield break;
        var selected = CharactersOfSlots;
        foreach (var character in GetFreeCharacters().SortRoster().Cast<InventoryItem>())
        {
            if (quest.Requirements.Factions.Contains(character.Faction) && quest.Requirements.Rarities.Any(rarity => rarity <= character.Rarity))
                yield return new(character, selected.Contains(character), CanSelectCharacter(character));
        }
    }

    public bool CanSelectCharacter(InventoryItem character)
    {
        if (Quest is not { } quest) return false;
        var selected = CharactersOfSlots;
        var rarities = quest.Requirements.GetUnfilledRarities(selected);
        return quest.Requirements.GetUnfilledFactions(selected).Contains(character.Faction)
            && (rarities.Count == 0 || rarities.Any(rarity => rarity <= character.Rarity));
    }

    public void SelectCharacter(InventoryItem character) => CharacterSlots.Find(slot => slot.IsEmpty)?.SetSelectedCharacter(character);

    public void DeselectCharacter(InventoryItem character)
    {
        foreach (var slot in CharacterSlots.Where(slot => slot.SelectedCharacter == character)) slot.ClearSelectedCharacter();
    }

    /// <summary>The weakest team that will do: other errands want somebody, too. When nobody will do, as many as fit.</summary>
    public void ChooseTeam()
    {
        foreach (var slot in CharacterSlots) slot.ClearSelectedCharacter();
        List<InventoryItem> heroes = [.. GetFreeCharacters().Cast<InventoryItem>().OrderByDescending(hero => hero.Rarity)];
        foreach (var hero in heroes.Where(CanSelectCharacter)) SelectCharacter(hero);
        if (!CanDispatchQuest) return;
        heroes.Reverse();
        foreach (var slot in CharacterSlots)
        {
            var others = CharacterSlots.Where(other => other != slot).Select(other => other.SelectedCharacter!).ToList();
            slot.SetSelectedCharacter(heroes.First(hero => !others.Contains(hero) && Quest!.Requirements.RequirementsMet([.. others, hero])));
        }
    }

    public List<BulletinBoardRequirementViewModel> GetRequirements()
    {
        List<BulletinBoardRequirementViewModel> rows = [];
        if (Quest is not { } quest) return rows;
        var selected = CharactersOfSlots;
        var factionsLeft = quest.Requirements.GetUnfilledFactions(selected).ToList();
        foreach (var faction in quest.Requirements.Factions)
            Add(row => row.IsFaction && row.FactionColor == faction, met => new(faction, met), !factionsLeft.Remove(faction));
        var raritiesLeft = quest.Requirements.GetUnfilledRarities(selected).ToList();
        foreach (var rarity in quest.Requirements.Rarities)
            Add(row => row.IsRarity && row.Rarity == rarity, met => new(rarity, met), !raritiesLeft.Remove(rarity));
        return rows;

        void Add(Predicate<BulletinBoardRequirementViewModel> isSame, Func<bool, BulletinBoardRequirementViewModel> create, bool met)
        {
            if (rows.Find(isSame) is { } row) row.AddRequirementMet(met);
            else rows.Add(create(met));
        }
    }

    IEnumerable<ICharacterItem> GetFreeCharacters() => _inventory.Characters.Where(character => _bulletinBoard.AreCharactersAvailable([character]));
}
