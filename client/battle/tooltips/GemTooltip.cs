/*
 * Fills and animates the tooltip of one gem. Show stores the gem and its place, Fill chooses the
 * panels and their sprites and texts, and the animator plays the opening clip, which calls
 * OnShownAnimated to lay the highlight over the gem. When the tooltip moves from one living gem to
 * another, no clip is awaited and the highlight jumps at once. Hide drops the gem immediately,
 * while IsHiding stays true until the closing clip calls OnHiddenAnimated.
 */
namespace Corvel.Battle.HUD;

using System.Numerics;

/// <summary>Explains one gem: whom its colour beats, what it carries and what state it is in.</summary>
public sealed class GemTooltip : CommandContext
{
    [Inject] ILocalizationProvider? _localizationProvider;
    [Inject] BattleAssetManager _assetManager = null!;
    [Inject] IGemAbilityOwnerProvider _gemAbilityOwnerProvider = null!;

    [Setting] string _gemDescriptionFormat = "Battle.GemInfo.GemDescription.{0}";
    [Setting] string _gemAbilityOwnerEffectFormat = "Battle.GemAbilityOwnerDefinition.{0}";
    /// <summary>
    /// The result is a localization key and not yet a text: with the values set here, a cracked gem
    /// gives "Battle.GemInfo.Cracked".
    /// </summary>
    [Setting] string _gemStatusFormat = "Battle.GemInfo.{0}";
    [Setting] string _empoweredKey = "Empowered";
    [Setting] string _crackedKey = "Cracked";
    [Setting] string _activatedKey = "Activated";
    [Setting] Animator _animator = null!;

    /// <summary>Lies over the gem that is explained.</summary>
    [Setting] SceneObject _currentGemHighlight = null!;

    // The gem as it is.
    [Setting] Image _completeStatusGemBaseImage = null!;
    [Setting] Image _completeStatusGemEmpoweredOrCrackedImage = null!;
    [Setting] Image _completeStatusGemEffectIconImage = null!;
    /// <summary>
    /// Looked up by colour; the first entry of a colour wins.
    /// </summary>
    [Setting] List<FactionColorToPosition> _effectIconPositions = [];

    // A plain gem, and the one that it beats.
    [Setting] SceneObject _simpleGemHolder = null!;
    [Setting] Image _simpleGemImage = null!;
    [Setting] Image _weakerGemImage = null!;
    [Setting] Text _simpleGemDescription = null!;

    // What a special gem does.
    [Setting] SceneObject _effectHolder = null!;
    [Setting] Image _effectIcon = null!;
    [Setting] Text _effectDescription = null!;

    // Its states.
    [Setting] SceneObject _mainStatusHolder = null!;
    [Setting] SceneObject _empoweredOrCrackedHolder = null!;
    [Setting] Image _empoweredOrCrackedGemBaseImage = null!;
    [Setting] Image _empoweredOrCrackedGemStatusImage = null!;
    [Setting] Text _empoweredOrCrackedDescription = null!;
    [Setting] SceneObject _activatedGemHolder = null!;
    [Setting] Image _activatedGemBaseImage = null!;
    [Setting] Image? _activatedBack;
    [Setting] Image? _activatedFront;
    [Setting] List<ActivatedGemMaterialReference> _activatedGemMaterials = [];
    [Setting] Text _activatedGemDescription = null!;

    /// <summary>
    /// Kept from Show, because the highlight is placed only later, when the opening clip calls
    /// back.
    /// </summary>
    Vector3 _highLighterPosition;

    public GemController? CurrentGemController { get; private set; }

    /// <summary>The tooltip is on its way out and takes no new gem.</summary>
    public bool IsHiding { get; private set; }

    /// <summary>
    /// Turns false as soon as Hide is called, though the closing clip still plays, because Hide
    /// clears the gem. It is also false once the gem itself is no longer alive.
    /// </summary>
    public bool IsActive => Owner.ActiveInTree && CurrentGemController is { IsAlive: true };

    public void Show(GemController gemController, Vector3 worldPos)
    {
        // Checked first, so that a missing provider throws before the state or the screen has
        // changed.
        var texts = _localizationProvider ?? throw new ArgumentNullException(nameof(_localizationProvider));
        // Must be worked out before the next statement overwrites the old gem. A dead old gem, or
        // one at the same grid index, does not count as a move.
        var isMove = CurrentGemController is { IsAlive: true } shown && shown.GridIndex != gemController.GridIndex;
        (CurrentGemController, IsHiding, _highLighterPosition) = (gemController, false, worldPos);
        Fill(gemController.GemModel, texts);
        Owner.SetActive(true);
        if (isMove)
        {
            // The opening clip does not run again on a move, so nothing would call
            // OnShownAnimated. The status panels may have changed as well, hence the new layout.
            ShowHighlight();
            Layout.RebuildNow(_mainStatusHolder);
        }
        else _animator.SetBool("Show", true);
    }

    public void Hide()
    {
        CurrentGemController = null;
        _currentGemHighlight.SetActive(false);
        IsHiding = true;
        _animator.SetBool("Show", false);
    }

    /// <summary>Called by the clip that shows the tooltip.</summary>
    public void OnShownAnimated()
    {
        // The gem may have gone, or Hide may have cleared it, while the clip was playing.
        if (CurrentGemController is { IsAlive: true }) ShowHighlight();
    }

    /// <summary>Called by the clip that hides the tooltip.</summary>
    public void OnHiddenAnimated() => IsHiding = false;

    protected override void OnWake()
    {
        base.OnWake();
        // Gives the image a material of its own. Where no image is set, the right side is not
        // evaluated either, so its read of the image meets no null.
        _activatedBack?.Material = _activatedBack.Material?.Copy();
        _activatedFront?.Material = _activatedFront.Material?.Copy();
        Owner.SetActive(false);
    }

    void ShowHighlight()
    {
        _currentGemHighlight.WorldPosition = _highLighterPosition;
        _currentGemHighlight.SetActive(true);
    }

    void Fill(Gem gem, ILocalizationProvider texts)
    {
        var (color, hasState) = (gem.Faction, gem.IsEmpowered || gem.IsCracked);
        // A plain gem shows the simple panel alone. If it is activated, the simple panel stays and
        // the activated panel joins it. A cracked ability owner shows the effect panel and the
        // state panel, but not the simple one.
        _simpleGemHolder.SetActive(!gem.IsAbilityOwner && !hasState);
        _effectHolder.SetActive(gem.IsAbilityOwner);
        _empoweredOrCrackedHolder.SetActive(hasState);
        _activatedGemHolder.SetActive(gem.IsActivated);
        // Needed as soon as at least one of the two state panels is on.
        _mainStatusHolder.SetActive(hasState || gem.IsActivated);

        _simpleGemImage.Sprite = _empoweredOrCrackedGemBaseImage.Sprite = _activatedGemBaseImage.Sprite = _assetManager.GetGemSprite(color);
        _weakerGemImage.Sprite = _assetManager.GetGemSprite(color.GetStrongAdvantageFactionColor());
        _simpleGemDescription.Value = texts.Get(string.Format(_gemDescriptionFormat, color));
        FillWhole(gem, texts);
        if (hasState)
        {
            // Empowered wins if a gem is both empowered and cracked; FillWhole keeps to the same
            // order.
            _empoweredOrCrackedGemStatusImage.Sprite = gem.IsEmpowered ? _assetManager.GetGemEmpoweredSprite(color) : _assetManager.GetGemCrackedSprite(color);
            _empoweredOrCrackedDescription.Value = texts.Get(string.Format(_gemStatusFormat, gem.IsEmpowered ? _empoweredKey : _crackedKey));
        }
        // The activated panel is hidden in this case, so its old text and glow may stay.
        if (!gem.IsActivated) return;
        _activatedGemDescription.Value = texts.Get(string.Format(_gemStatusFormat, _activatedKey));
        // Without an entry for the colour, or with an entry that has no material, the glow images
        // keep the material they have.
        if (_activatedGemMaterials.Find(entry => entry.GemFaction == color)?.Material is not { } material) return;
        // Each image gets its own copy, so that neither shares the material of the list entry.
        _activatedBack?.Material = material.Copy();
        _activatedFront?.Material = material.Copy();
    }

    /// <summary>
    /// Draws the gem as it looks on the board, in layers: the base, a state image over it and an
    /// effect icon. It also fills the icon and text of the effect panel, since both come from the
    /// same definition.
    /// </summary>
    void FillWhole(Gem gem, ILocalizationProvider texts)
    {
        var color = gem.Faction;
        _completeStatusGemEmpoweredOrCrackedImage.Owner.SetActive(gem.IsEmpowered || gem.IsCracked);
        // The cracked sprite is the same for plain gems and ability owners, so it is set before
        // they part. The empowered one differs between them and, set later, replaces this one if
        // both states hold.
        if (gem.IsCracked) _completeStatusGemEmpoweredOrCrackedImage.Sprite = _assetManager.GetGemCrackedSprite(color);
        _completeStatusGemEffectIconImage.Owner.SetActive(gem.IsAbilityOwner);
        // A gem without an owner has no definition to look up, so it ends here with the plain
        // sprites.
        if (gem.GemAbilityOwner is not { } abilityOwner)
        {
            _completeStatusGemBaseImage.Sprite = _assetManager.GetGemSprite(color);
            if (gem.IsEmpowered)
                _completeStatusGemEmpoweredOrCrackedImage.Sprite = _assetManager.GetGemEmpoweredSprite(color);
            return;
        }
        var definition = _gemAbilityOwnerProvider.GemAbilityOwnerDefinitionById(abilityOwner.Id);
        _completeStatusGemBaseImage.Sprite = _assetManager.GetGemAbilityOwnerSprite(color);
        if (gem.IsEmpowered)
            _completeStatusGemEmpoweredOrCrackedImage.Sprite = _assetManager.GetGemAbilityOwnerEmpoweredSprite(color);
        // Both icons take the same sprite and, below, the same tint. The definition has to name an
        // icon asset.
        _completeStatusGemEffectIconImage.Sprite = _effectIcon.Sprite = _assetManager.GetGemAbilityOwnerAbilityIcon(definition.IconAsset!);
        _completeStatusGemEffectIconImage.Color = _effectIcon.Color = definition.IsBuff ? FactionVisualColors.PositiveBuff : FactionVisualColors.NegativeBuff;
        _completeStatusGemEffectIconImage.Rectangle.AnchoredPosition = PositionOfIcon(color);
        _effectDescription.Value = texts.Get(string.Format(_gemAbilityOwnerEffectFormat, definition.Id));
    }

    /// <summary>The middle of a leaf is not where that of a crescent is.</summary>
    Vector2 PositionOfIcon(FactionColor color)
    {
        // Only a value outside the enum throws. A defined colour without an entry in the list gets
        // zero.
        if (!Enum.IsDefined(color))
            throw new ArgumentOutOfRangeException(nameof(color), $"{nameof(FactionColor)} {color} is missing its AnchoredPosition!");
        return _effectIconPositions.Find(entry => entry.Color == color)?.Position is { } place ? new(place.X, place.Y) : Vector2.Zero;
    }
}

/// <summary>The glow of activated gems of one colour.</summary>
[SettingGroup]
public sealed class ActivatedGemMaterialReference
{
    public FactionColor GemFaction { get; set; }

    /// <summary>
    /// Null counts like a missing entry: Fill then leaves the glow alone.
    /// </summary>
    public Material? Material { get; set; }
}
