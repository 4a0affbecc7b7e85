/*
 * Builds the fighters of the player's team from the battle configuration and runs what concerns
 * them as a group: abilities, attack damage, mana from gems, temporary effects, death and return.
 * AttachAbilities must be called once before abilities are executed, effects updated, or
 * characters unregistered or raised; these methods throw otherwise. Damage, mana, stats and tags
 * work without it. The ability system and its animation queue are shared by the methods that need
 * them, and the order in which they enqueue matters.
 */
namespace Corvel.Model.Battle.Characters;

/// <summary>The player's characters in battle, in the order of the team. The dead keep their places.</summary>
public sealed class BattleTeam : IReadWriteBattleTeam, IViewModel
{
    /// <summary>Who gets mana from a gem when none of its colour lives.</summary>
    static readonly List<ManaAlterationReceipt> Nobody = [];

    readonly List<CharacterBattleModel> _characters = [];
    readonly ICombatMultiplierProvider _combatMultiplier;
    /// <summary>
    /// One instance is cleared and refilled for each attack, so the filters are handed the same
    /// object every time.
    /// </summary>
    readonly DamageComposite _damage;
    /// <summary>
    /// Null until AttachAbilities has run, which refuses a second system.
    /// </summary>
    IReadWriteAbilitySystem? _readWriteAbilitySystem;

    public BattleTeam(IBattleConfig battleConfig)
    {
        battleConfig.ThrowIfNull("");
        battleConfig.RandomModel.ThrowIfNull("");
        battleConfig.Characters.ThrowIfNull("");
        battleConfig.CombatMultiplierProvider.ThrowIfNull("");
        _combatMultiplier = battleConfig.CombatMultiplierProvider;
        foreach (var item in battleConfig.Characters)
        {
            var character = new CharacterBattleModel(item);
            // Each filter's return value replaces the character, so the instance that comes out of
            // the last filter is the one stored and given the damage filters.
            foreach (var filter in battleConfig.CharacterFilters)
                character = filter.Initialize(character);
            _characters.Add(character);
            foreach (var filter in battleConfig.EnemyDirectAttackDamageFilters)
                character.AddDamageFilter(filter);
            battleConfig.Analytics?.RegisterAnalyzable(character, null);
        }
        if (_characters.Count == 0) throw new ArgumentException("Need at least one character in the team");
        _damage = new DamageComposite(_characters.Count);
    }

    public IReadOnlyList<CharacterBattleModel> Models => _characters;

    public void AttachAbilities(IReadWriteAbilitySystem readWriteAbilitySystem)
    {
        readWriteAbilitySystem.ThrowIfNull("");
        _readWriteAbilitySystem.ThrowInvalidOperationIfNotNull("");
        _readWriteAbilitySystem = readWriteAbilitySystem;
        foreach (var character in _characters)
        {
            // The activated slot is the one ExecuteCharacterAbility uses, so a character without
            // it is refused here and not in the middle of a battle.
            if (!readWriteAbilitySystem.RegisterEntity(character, null).SlotIsFull(SlotId.Activated))
            {
                throw new ArgumentException("Each character has to have at least one activated ability, "
                    + $"but there's none registered for {character.Id}");
            }
        }
    }

    /// <summary>
    /// Finds the values of each character by its RefId. They are fractions: health must be above 0
    /// and at most 1, mana from 0 to 1, or InitializeHealthAndMana throws.
    /// </summary>
    public void UpdateCharacterStats(INormalizedCharacterStatsProvider statsProvider)
    {
        statsProvider.ThrowIfNull(nameof(statsProvider));
        foreach (var character in _characters)
        {
            character.InitializeHealthAndMana(
                statsProvider.GetNormalizedCharacterHealthByRefId(character.RefId),
                statsProvider.GetNormalizedCharacterManaByRefId(character.RefId));
        }
    }

    public void ExecuteCharacterAbility(int characterIndex, ManualTargetSelection selectedTargets)
    {
        _readWriteAbilitySystem.ThrowInvalidOperationIfNull("");
        _characters.ThrowIfOutOfBounds(characterIndex);
        var character = _characters[characterIndex];
        character.ThrowIfDead();
        // The last of the checks. All of them come before the charge and the queue, so a refused
        // call enqueues nothing.
        _readWriteAbilitySystem.ThrowIfTargetIsInvalid(character, SlotId.Activated, selectedTargets);

        // The charge goes in first, then the character, and only then does the ability run, so
        // that whatever it enqueues comes after both.
        _readWriteAbilitySystem.AnimationQueue.Enqueue(character.ChargeForAbilityExecution());
        _readWriteAbilitySystem.AnimationQueue.Enqueue(character);
        _readWriteAbilitySystem.ExecuteAbility(character, SlotId.Activated, selectedTargets);
    }

    /// <summary>
    /// The dead get an entry too, through useBaseAttackIfNotAlive, so the composite has one entry
    /// per team member in team order before the team filters are applied.
    /// </summary>
    public IDamageComposite CreateDamageForEachCharacter(IEnvironmentContext context, IDamageFilterCollection damageFilters)
    {
        _damage.Clear();
        foreach (var character in _characters)
            _damage.Add(character.CreateDamage(context, damageFilters, useBaseAttackIfNotAlive: true));
        return damageFilters.Apply(_damage, DamagePipelinePhase.SourceTeam);
    }

    /// <summary>
    /// Gives mana to each living character of the projectile's colour. With no such character the
    /// shared empty list is returned, so callers must not add to the result.
    /// </summary>
    public List<ManaAlterationReceipt> OnGemCollision(GemProjectile projectile, bool collided)
    {
        projectile.ThrowIfNull(nameof(projectile));
        List<ManaAlterationReceipt>? receipts = null;
        if (this.AllDead()) return Nobody;

        var mana = CalculateManaGeneratedByProjectile(projectile, collided);
        foreach (var character in _characters)
        {
            if (character.IsAlive && character.Faction == projectile.Faction)
                (receipts ??= new(1)).Add(character.AlterMana(mana, alteredByEffect: false)); // few teams have two of a colour
        }
        return receipts ?? Nobody;
    }

    /// <summary>
    /// Includes the dead, unlike the choice of receivers in OnGemCollision.
    /// </summary>
    public List<IBattleEntity> GetCharactersByFaction(FactionColor faction)
    {
        var characters = new List<IBattleEntity>(1);
        foreach (var character in _characters)
        {
            if (character.Faction == faction) characters.Add(character);
        }
        return characters;
    }

    /// <summary>
    /// Updates the living and returns the stretch of the queue that this added. With 3 animations
    /// pending before and 5 after, the range is built from 3 and 5; equal numbers mean that nothing
    /// was added.
    /// </summary>
    public PartialQueueRange OnUpdateTempEffects(TemporaryEffectsUpdatePhase phase)
    {
        _readWriteAbilitySystem.ThrowInvalidOperationIfNull("");
        var queue = _readWriteAbilitySystem.AnimationQueue;
        var countBefore = queue.PendingAnimationsCount;
        foreach (var character in _characters)
        {
            if (character.IsAlive) _readWriteAbilitySystem.UpdateTmpEffects(character, phase);
        }
        return new PartialQueueRange(countBefore, queue.PendingAnimationsCount);
    }

    public void UnregisterDeadCharacters()
    {
        _readWriteAbilitySystem.ThrowInvalidOperationIfNull("");
        foreach (var character in _characters)
        {
            // The registration check lets this run repeatedly: a character that was unregistered
            // earlier is passed over.
            if (!character.IsAlive && _readWriteAbilitySystem.AbilityRegistry.IsEntityRegistered(character))
                _readWriteAbilitySystem.UnRegisterEntity(character);
        }
    }

    /// <summary>A character that died only just now has not lost its abilities yet and keeps them.</summary>
    public RaiseCharacterReceipt DoRaiseCharacter(string raisecharacterId, FixedPoint resultingHealthNormalized)
    {
        _readWriteAbilitySystem.ThrowInvalidOperationIfNull("");
        CharacterBattleModel.ThrowIfNoLivingFraction(resultingHealthNormalized, nameof(resultingHealthNormalized));
        // Only the dead are searched, so the id of a living character fails just like an unknown
        // one.
        var character = _characters.Find(character => !character.IsAlive && character.LocalId == raisecharacterId)
            ?? throw new InvalidOperationException($"Character not found with id {raisecharacterId}");

        var receipt = character.DoRaiseCharacter(resultingHealthNormalized);
        // Must be read before RegisterEntity, after which it could no longer tell whether the
        // listeners had been lost. ResumeTemporaryEffects needs that answer.
        var isRegistered = _readWriteAbilitySystem.AbilityRegistry.IsEntityRegistered(character);
        if (!isRegistered) _readWriteAbilitySystem.RegisterEntity(character, null);
        character.ResumeTemporaryEffects(_readWriteAbilitySystem.AnimationQueue, listenersAreLost: !isRegistered);
        return receipt;
    }

    /// <summary>
    /// ConvertAll builds a new list at once, in team order.
    /// </summary>
    public IEnumerable<long> GetCharacterRefIds() => _characters.ConvertAll(character => character.RefId);

    /// <summary>Tells tasks and achievements who fought, in which colours, and whether all survived.</summary>
    public ISet<string> GetBattleTags()
    {
        var tags = new OrderedSet<string>();
        var factionCounts = new Dictionary<FactionColor, int>();
        foreach (var character in _characters)
        {
            // The count runs along with the loop, so a second character of a colour adds a tag for
            // 2 while the tag for 1 from the first stays.
            var factionCount = factionCounts[character.Faction] = factionCounts.GetValueOrDefault(character.Faction) + 1;
            tags.Add(character.Id);
            tags.Add(TagParser.FormatRarityTag(character.Rarity));
            tags.Add(TagParser.FormatFactionCount(character.Faction, factionCount));
            tags.UnionWith(character.Tags);
        }
        // Needs every member of FactionColor in the team; a team smaller than the number of
        // colours cannot get this tag.
        if (factionCounts.Count == Enum.GetValues<FactionColor>().Length) tags.Add(TagParser.FormatRainbowTeam());
        if (_characters.TrueForAll(character => character.IsAlive)) tags.Add(TagParser.FormatAllTeamAlive());
        return tags;
    }

    /// <summary>
    /// Each character expires its view and drops it; a later GetAnalyticsView builds a new one.
    /// </summary>
    public void DeleteAnalyticsView()
    {
        foreach (var character in _characters)
            character.DeleteAnalyticsView();
    }

    /// <summary>
    /// A hit and a miss differ only in the mana per gem. At 10 per gem, 3 matched gems give 30,
    /// which is then passed on with the counts of empowered and cracked gems.
    /// </summary>
    int CalculateManaGeneratedByProjectile(GemProjectile projectile, bool collided)
    {
        var manaPerGem = collided
            ? _combatMultiplier.GetCharacterManaPerGem()
            : _combatMultiplier.GetCharacterManaPerMissedGem();
        return EmpoweredAndCrackedGemsHelper.CalculateEffectsOnMana(
            manaPerGem * projectile.NumberOfMatchedGems,
            projectile.NumberOfMatchedGems,
            projectile.NumberOfEmpoweredGems,
            projectile.NumberOfCrackedGems,
            _combatMultiplier);
    }
}
