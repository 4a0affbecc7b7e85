namespace Corvel.Client.Tests.Content;

public sealed class ShippedAbilityTests
{
    static readonly GameDataContainer s_gameData = Read<GameDataContainer>("JsonGameData");
    static readonly CharacterProvider s_characters = Read<CharacterProvider>("JsonCharacterData");
    static readonly EnemyProvider s_enemies = Read<EnemyProvider>("JsonEnemyData");
    static readonly IConfigProvider s_settings = Read<IConfigProvider>("JsonConfigData");

    static T Read<T>(string document) =>
        (T)((LazyContentLoader)ShippedContent.Load(ShippedContent.Folder).GetContent<object>(document)!).Value;

    public static TheoryData<string> Abilities => [.. s_gameData.AbilityDefinitions.Select(ability => ability.Id)];

    /// <summary>Abilities can create special gems, which then need theirs.</summary>
    static (string, SlotId, AbilityEffects)[] OtherAbilities =>
    [
        (AbilityBattle.Wolf, SlotId.Basic, s_gameData.AbilityDefinitions.First(ability => ability.SlotId == SlotId.Basic).Effects),
        .. from gem in s_gameData.GemAbilityOwnerDefinitions
           from owned in gem.OwnedAbilityNames
           select (gem.Id, owned.Key, s_gameData.AbilityDefinitions.First(ability => ability.Name == owned.Value).Effects),
    ];

    /// <summary>Every ability does all it can in the hands of its owner, whatever its conditions say.</summary>
    [Theory]
    [MemberData(nameof(Abilities))]
    public void EveryAbilityRuns(string id)
    {
        var definition = s_gameData.AbilityDefinitions.Single(ability => ability.Id == id);
        var battle = new AbilityBattle(new CombatMultiplierProvider(s_settings), "R100 G50 B60 L70 D10", 2, OtherAbilities);
        var factory = new AbilityFactory(battle.Team, battle.Enemies, battle.Gems, battle.Config, battle.Abilities);

        var ability = factory.CreateAbility(
            FindOwner(definition, battle), id, definition.Effects, new SelectionWeights<IBattleEntity>());
        var pick = definition.Effects.EffectGroups[0].TargetSelectorId.ManualSelectorType() == ManualSelectorType.Gem
            ? new ManualTargetSelection(new GridIndex(2, 3))
            : new ManualTargetSelection(0);
        var condition = definition.Effects.TriggerDefinition.TriggerCondition ?? "";
        IBattleEntity actor = condition.Contains("ActingEntity.IsCharacter") ? battle.Hero : battle.Enemy;
        IBattleEntity subject = condition.Contains("ReactionSource.IsCharacter") ? battle.Hero : battle.Enemy;
        ability.Execute(new AbilitySystemContext(
            battle.Queue, battle.Context, battle.AbilityFilters, battle.Gems, pick, new TriggerContext([actor], subject)));
    }

    [Fact]
    public void WhatIsLaidOnTheBoardFindsAGemThatCarriesNothing()
    {
        var laying = s_gameData.AbilityDefinitions.SelectMany(ability => ability.Effects.EffectGroups)
            .Where(group => group.EffectDefinitions.Any(effect => effect.EffectId == EffectId.CreateGemAbilityOwner)).ToList();
        Assert.NotEmpty(laying);
        foreach (var group in laying)
        {
            var battle = new AbilityBattle("R100", 2, [.. OtherAbilities, ("Hero_R100", SlotId.Activated, AbilityBattle.Does(group))]);
            var board = battle.Gems.Grid;
            var cells = CellsOf(battle);
            foreach (var cell in cells.SkipLast(group.TargetCount))
                battle.Gems.TryCreateAndRegisterGemAbilityOwner(cell, "Gem_Turnip", out _);

            ManualTargetSelectionHelper.TryGetRandomTargetForManualActivatedAbility(battle.Hero, battle.Abilities.AbilityRegistry, battle.Enemies, battle.Random, out var pick);
            battle.Act(target: pick);
            Assert.All(cells, cell => Assert.True(board.GetTileAt(cell).IsAbilityOwner));
        }
    }

    /// <summary>As many as the text of the power says. Where it says "up to", some may have had it already.</summary>
    [Fact]
    public void GemsThatChangeByChanceHadAnotherColour()
    {
        var texts = ShippedContent.GetTexts(ShippedContent.Load());
        var changing = s_gameData.AbilityDefinitions.Where(ability => !texts[$"Ability_Description_{ability.Id}"].Contains("up to", StringComparison.Ordinal)).SelectMany(ability => ability.Effects.EffectGroups)
            .Where(group => group.TargetSelectorId == TargetSelectorId.RandomGem && group.EffectDefinitions.Any(effect => effect.EffectId == EffectId.ChangeGemColor)).ToList();
        Assert.NotEmpty(changing);
        foreach (var group in changing)
        {
            var battle = new AbilityBattle("R100", 2, [.. OtherAbilities, ("Hero_R100", SlotId.Activated, AbilityBattle.Does(group))]);
            var before = CountTide(battle);
            battle.Act();
            Assert.Equal(before + group.TargetCount, CountTide(battle));
        }

        static int CountTide(AbilityBattle battle) => CellsOf(battle).Count(cell => battle.Gems.Grid.GetTileAt(cell).Faction == FactionColor.B);
    }

    /// <summary>What would fill a full bar is lost.</summary>
    [Fact]
    public void BarsThatFillByChanceHadRoom()
    {
        var filling = s_gameData.AbilityDefinitions.SelectMany(ability => ability.Effects.EffectGroups)
            .Where(group => group.TargetSelectorId is TargetSelectorId.RandomAlly or TargetSelectorId.RandomNonduplicateAlly or TargetSelectorId.RandomCharacter or TargetSelectorId.RandomNonduplicateCharacter)
            .Where(group => group.TargetCount < 4 && group.EffectDefinitions.Any(effect => effect.EffectId == EffectId.AlterMana)).ToList();
        Assert.NotEmpty(filling);
        foreach (var group in filling)
        {
            var battle = new AbilityBattle("R100 G50 B60 L70 D10", 2, ("Hero_R100", SlotId.Activated, AbilityBattle.Does(group)));
            var others = battle.Team.Models.Skip(1).ToList();
            foreach (var hero in others) hero.AlterMana(hero.MaxMana, alteredByEffect: false);
            foreach (var hero in others.TakeLast(group.TargetCount)) hero.AlterMana(-hero.MaxMana / 2, alteredByEffect: false);
            var before = battle.Team.Models.Sum(hero => hero.CurrentMana);
            battle.Act();
            Assert.True(battle.Team.Models.Sum(hero => hero.CurrentMana) >= before + group.TargetCount);
        }
    }

    static List<GridIndex> CellsOf(AbilityBattle battle)
    {
        var board = battle.Gems.Grid;
        return [.. Enumerable.Range(0, board.Rows * board.Columns).Select(index => new GridIndex(index / board.Columns, index % board.Columns))];
    }

    static IBattleEntity FindOwner(AbilityDefinition ability, AbilityBattle battle)
    {
        if (s_characters.Definitions.Any(Owns)) return battle.Hero;
        if (s_enemies.Definitions.Any(Owns) || ability.SlotId < SlotId.Reactive1) return battle.Enemy;
        return new EnvironmentAbilityOwner(new EnvironmentAbilityDefinition("Relic"));

        bool Owns(IAbilityOwnerDefinition owner) => owner.OwnedAbilityNames.Values.Contains(ability.Name);
    }
}
