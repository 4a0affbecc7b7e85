/*
 * Preloads the sprites, match animators and text gradients of the board, and looks them up by
 * address without waiting. The constructor creates one preloaded set per kind of art and joins
 * their loading tasks into LoadingTask, which callers must await before using any getter. A getter
 * fills the same address template that its set was built with, so both sides have to agree on the
 * template and on the enum names put into it. Dispose releases the sets one by one; a new set has
 * to be added to the constructor, to LoadingTask and to Dispose.
 */
namespace Corvel.Battle;

/// <summary>The art of the gem board and the colours of the battle's numbers: loaded before the battle, handed out at once.</summary>
public sealed class BattleAssetManager : IDisposable
{
    /// <summary>
    /// Formatting an enum value into {0} writes its member name, so renaming a member of
    /// FactionColor changes the addresses asked for here.
    /// </summary>
    const string GemSpriteAddress = "Battle/Gems/Gem_{0}";
    const string GemEmpoweredSpriteAddress = "Battle/Gems/Gem_{0}_Empowered";
    const string GemCrackedSpriteAddress = "Battle/Gems/Gem_{0}_Cracked";
    const string GemAbilityOwnerSpriteAddress = "Battle/Gems/Gem_Special_{0}";
    const string GemAbilityOwnerEmpoweredSpriteAddress = "Battle/Gems/Gem_Special_{0}_Empowered";
    const string GemBackgroundAddress = "Battle/Gems/BackgroundTile_{0}_Diff";
    const string GemMatchAddress = "Battle/VFX_MatchEffect_{0}";
    const string ColorGradientTemplate = "Battle/ColorGradients/VFX_TextGradient_{0}_Diff";

    /// <summary>
    /// The member names are part of the asset addresses: TopRow gives
    /// "Battle/Gems/BackgroundTile_TopRow_Diff".
    /// </summary>
    enum Background { TopRow, Normal }

    /// <summary>
    /// Holds the names of colours beside those of effects, because GetColorGradient looks up a
    /// FactionColor by its name in this same set. A colour whose name is missing here would have no
    /// address among those this enum yields.
    /// </summary>
    enum TextGradient { Weak, Normal, Heal, R, G, B, L, D, Buff, Debuff }

    readonly PreloadedAsset<Sprite> _gemSprites;
    readonly PreloadedAsset<Sprite> _gemEmpoweredSprites;
    readonly PreloadedAsset<Sprite> _gemCrackedSprites;
    readonly PreloadedAsset<Sprite> _gemAbilityOwnerSprites;
    readonly PreloadedAsset<Sprite> _gemAbilityOwnerEmpoweredSprites;
    readonly PreloadedAsset<Sprite> _gemAbilityOwnerAbilityIconSprites;
    readonly PreloadedAsset<Sprite> _gemBackgroundSprites;
    readonly PreloadedAsset<AnimatorOverride> _gemMatchAnimators;
    readonly PreloadedAsset<Texture> _textGradients;

    public BattleAssetManager(Component battleRoot, IAddressableResourceService service, IGemAbilityOwnerProvider gemAbilityOwnerProvider)
    {
        _gemSprites = new(battleRoot, service, GemSpriteAddress, typeof(FactionColor));
        _gemEmpoweredSprites = new(battleRoot, service, GemEmpoweredSpriteAddress, typeof(FactionColor));
        _gemCrackedSprites = new(battleRoot, service, GemCrackedSpriteAddress, typeof(FactionColor));
        _gemAbilityOwnerSprites = new(battleRoot, service, GemAbilityOwnerSpriteAddress, typeof(FactionColor));
        _gemAbilityOwnerEmpoweredSprites = new(battleRoot, service, GemAbilityOwnerEmpoweredSpriteAddress, typeof(FactionColor));
        // These icons have no template: the provider lists their addresses itself. OfType drops
        // null entries, so owners without an icon add nothing to load.
        _gemAbilityOwnerAbilityIconSprites = new(battleRoot, service, gemAbilityOwnerProvider.GetAllGemAbilityOwnersAbilityIconsAssets().OfType<string>());
        _gemBackgroundSprites = new(battleRoot, service, GemBackgroundAddress, typeof(Background));
        _gemMatchAnimators = new(battleRoot, service, GemMatchAddress, typeof(FactionColor));
        _textGradients = new(battleRoot, service, ColorGradientTemplate, typeof(TextGradient));
        // Completes only when all nine sets have finished, and fails if one of them fails. A set
        // left out here could still be loading when its getter is called.
        LoadingTask = Task.WhenAll(
            _gemSprites.LoadingTask, _gemEmpoweredSprites.LoadingTask, _gemCrackedSprites.LoadingTask,
            _gemAbilityOwnerSprites.LoadingTask, _gemAbilityOwnerEmpoweredSprites.LoadingTask,
            _gemAbilityOwnerAbilityIconSprites.LoadingTask, _gemBackgroundSprites.LoadingTask,
            _gemMatchAnimators.LoadingTask, _textGradients.LoadingTask);
    }

    /// <summary>Nothing can be handed out before it has ended.</summary>
    public Task LoadingTask { get; }

    public Sprite GetGemSprite(FactionColor color) => _gemSprites.GetAsset(string.Format(GemSpriteAddress, color));

    public Sprite GetGemEmpoweredSprite(FactionColor color) => _gemEmpoweredSprites.GetAsset(string.Format(GemEmpoweredSpriteAddress, color));

    public Sprite GetGemCrackedSprite(FactionColor color) => _gemCrackedSprites.GetAsset(string.Format(GemCrackedSpriteAddress, color));

    public Sprite GetGemAbilityOwnerSprite(FactionColor color) => _gemAbilityOwnerSprites.GetAsset(string.Format(GemAbilityOwnerSpriteAddress, color));

    public Sprite GetGemAbilityOwnerEmpoweredSprite(FactionColor color) =>
        _gemAbilityOwnerEmpoweredSprites.GetAsset(string.Format(GemAbilityOwnerEmpoweredSpriteAddress, color));

    /// <summary>
    /// Takes the address as the provider gave it, with no formatting, so it has to be one of the
    /// strings passed to the constructor.
    /// </summary>
    public Sprite GetGemAbilityOwnerAbilityIcon(string iconAsset) => _gemAbilityOwnerAbilityIconSprites.GetAsset(iconAsset);

    /// <summary>The cells of the top row are drawn with the board's edge.</summary>
    public Sprite GetGemBackground(int row) =>
        _gemBackgroundSprites.GetAsset(string.Format(GemBackgroundAddress, row == 0 ? Background.TopRow : Background.Normal));

    public AnimatorOverride GetGemMatchAnimator(FactionColor color) => _gemMatchAnimators.GetAsset(string.Format(GemMatchAddress, color));

    /// <summary>
    /// Works through the name alone, not the number: the two enums may order their members
    /// differently as long as the names match.
    /// </summary>
    public Texture GetColorGradient(FactionColor color) => GetGradient(color.ToString());

    public Texture GetWeakGradient() => GetGradient(nameof(TextGradient.Weak));

    public Texture GetNormalGradient() => GetGradient(nameof(TextGradient.Normal));

    public Texture GetHealGradient() => GetGradient(nameof(TextGradient.Heal));

    public Texture GetPositiveTemporaryEffectGradient() => GetGradient(nameof(TextGradient.Buff));

    public Texture GetNegativeTemporaryEffectGradient() => GetGradient(nameof(TextGradient.Debuff));

    public void Dispose()
    {
        _gemSprites.Dispose();
        _gemEmpoweredSprites.Dispose();
        _gemCrackedSprites.Dispose();
        _gemAbilityOwnerSprites.Dispose();
        _gemAbilityOwnerEmpoweredSprites.Dispose();
        _gemAbilityOwnerAbilityIconSprites.Dispose();
        _gemBackgroundSprites.Dispose();
        _gemMatchAnimators.Dispose();
        _textGradients.Dispose();
    }

    /// <summary>
    /// Turns a bare name into the full address, for example "Heal" into
    /// "Battle/ColorGradients/VFX_TextGradient_Heal_Diff".
    /// </summary>
    Texture GetGradient(string name) => _textGradients.GetAsset(string.Format(ColorGradientTemplate, name));
}
