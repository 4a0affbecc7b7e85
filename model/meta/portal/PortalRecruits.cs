/*
 * Turns the settings of an add-character node into heroes fitted to the run. The constructor
 * gathers the candidates and fails when there are none; after that DrawOffer makes several to
 * choose from, based on the player's average level and rarity, while Recruit makes one from the
 * node's level range alone. Both draw first a definition, then a level, and fit the rarity to the
 * definition's tier. DrawOffer uses up the shared list of candidates, Recruit does not.
 */
namespace Corvel.Model;

/// <summary>
/// Draws those who would join a run at a node. The node's generator begins anew for each of them, so all who are offered
/// together have the same levels to offer: the player chooses a craft, not a number.
/// </summary>
sealed class PortalRecruits
{
    readonly PlayerModel _player;
    readonly PortalMissionNode _node;
    readonly ModelCommandContext _context;
    readonly IPortalAddCharacterNodeSettings _settings;
    readonly ICharacterUpgradeProvider _upgrades;
    readonly List<CharacterDefinition> _candidates;

    public PortalRecruits(PlayerModel player, PortalMissionNode node, ModelCommandContext context)
    {
        _player = player;
        _node = node;
        _context = context;
        // The node must have these settings, as the tiers are read from them just below.
        _settings = node.AddCharacterSettings!;
        _upgrades = player.CreateCharacterUpgradeProvider(context.ContentManager);
        var tiers = _settings.Tiers ?? [];
        _candidates = player.GetAllowedCharacterCanditates(context, PortalModelExtensions.GetAllowedCharacterTiers(tiers));
        if (_candidates.Count == 0)
        {
            throw new InvalidOperationException(
                $"No candidates available in game data for tiers {string.Join(",", tiers)}");
        }
    }

    /// <summary>At most that many heroes, each another one. They are not in the game yet.</summary>
    public List<InventoryItem> DrawOffer(int count)
    {
        var config = _context.GetConfigProvider();
        var levelBase = _player.GetPortalDynamicDifficultyProvider(_context.ContentManager)
            .GetDynamicDifficultyDefinition(Convert.ToInt32(_player.GetAverageHeroLevel(config))).CharacterLevelBase;
        var rarityBase = System.Math.Max((int)_player.GetAverageHeroRarity(config), 1);
        var offer = new List<InventoryItem>();
        // Ends early when the candidates run out: with a count of 3 and two candidates, two heroes
        // are offered.
        while (offer.Count < count && _candidates.Count > 0)
        {
            // The same number of draws must come before the level for each hero, or the levels
            // drawn would differ.
            var random = Random();
            var definition = random.GetRandomElement(_candidates, remove: true);
            var level = levelBase + DrawLevel(random);

            var character = new InventoryItem();
            character.SetScope(InventoryItemScope.Portal);
            character.InitCharacterWithDefinition(definition, _upgrades);
            character.SetRarityAndUpdateCharacterNonSerializedFields(FitRarity(definition, rarityBase), _upgrades);
            // The rarity must be set first, because it gives the cap: a level of 23 with a highest
            // level of 20 becomes 20.
            character.SetLevelAndUpdateCharacterNonSerializedFields(
                System.Math.Min(level, _upgrades.GetMaxLevel(character.Rarity)), _upgrades);
            if (_player.BrenmoorHeroModel is { IsOnBrenmoorHeroTrack: true } track && character.Level >= track.MinLevel)
                character.SetOnBrenmoorHero();
            offer.Add(character);
        }
        return offer;
    }

    /// <summary>One hero, without a choice.</summary>
    public InventoryItem Recruit()
    {
        var random = Random();
        var definition = random.GetRandomElement(_candidates, remove: false);
        var level = DrawLevel(random);
        // Here the level leads and the rarity follows from it, so no average of the player's
        // heroes is needed.
        var highest = _context.GetCharacterProvider().FindMaxRarityForLevel(level)
            ?? throw new InvalidOperationException($"No rarity reaches level {level}");

        // Made by the model service, unlike the heroes of an offer, since this one joins the run
        // at once.
        var character = _context.ModelService.Create<InventoryItem>();
        character.SetScope(InventoryItemScope.Portal);
        character.InitCharacterWithDefinition(definition, _upgrades);
        character.SetRarityAndUpdateCharacterNonSerializedFields(FitRarity(definition, (int)highest.Rarity), _upgrades);
        character.SetLevelAndUpdateCharacterNonSerializedFields(level, _upgrades);
        return character;
    }

    IRandomModel Random() => _player.Portal!.GetRandomModelForNode(_node);

    /// <summary>
    /// One is added so that MaxLevel itself can be drawn: 1 and 3 give 1, 2 or 3.
    /// </summary>
    int DrawLevel(IRandomModel random) => random.Next(_settings.MinLevel, _settings.MaxLevel + 1);

    /// <summary>
    /// The offset is added before the limits of the tier apply: rarity 2 with offset 1 gives 3, but
    /// 2 if the tier ends there.
    /// </summary>
    Rarity FitRarity(CharacterDefinition definition, int rarity) => (Rarity)System.Math.Clamp(
        rarity + _settings.RarityOffset,
        (int)_upgrades.GetStartingRarity(definition.Tier),
        (int)_upgrades.GetMaxRarity(definition.Tier));
}
