/*
 * Shows a hero's card and animates its materials. Init gives the card copies of its own, one
 * shared by all frame pictures and one for the portrait, and then binds the hero's data. Flashes
 * change a colour on the portrait's copy and the glitch changes an amount on the frame's copy, so
 * both can run at the same time. The animations count on these copies, so Init comes before them.
 */
namespace Corvel.Battle.HUD;

/// <summary>The card of a hero. It lights up with what happens to the hero, and flickers when that is bad.</summary>
public sealed class CharacterHudPortrait : Component
{
    const string FlashColor = FigureMaterials.FlashColor, GlitchAmount = FigureMaterials.GlitchAmount;

    [Inject] IocContainer _iocContainer = null!;
    [Inject] ICharacterLevelResolver _characterLevelResolver = null!;

    [Setting] DataContext _characterCardDataContext = null!;
    [Setting] Image _portraitImage = null!;

    /// <summary>The pictures of the card's frame.</summary>
    [Setting] List<Image> _graphics = [];
    [Setting] Material _battleCardMaterial = null!;
    [Setting] float _manaFlashDuration = 0.2f;
    [Setting] float _damageFlashDuration = 0.2f;
    [Setting] float _glitchDurationSec = 0.2f;
    [Setting] float _glitchDelaySec = 0.1f;
    [Setting] Color _positiveTemporaryEffectColor = Color.White;
    [Setting] Color _negativeTemporaryEffectColor = Color.White;
    [Setting] float _reactiveActivatedFlashDuration = 0.5f;
    [Setting] float _reactiveFlashDelay = 0.3f;

    Material Portrait => _portraitImage.Material!;

    public void Init(CharacterBattleModel charBattleModel)
    {
        // One copy serves all the pictures, so a change to it shows on the whole frame, and
        // AnimateGlitch has to reach only the first picture.
        var frame = _battleCardMaterial.Copy();
        foreach (var graphic in _graphics) graphic.Material = frame;
        // A portrait that has no material yet starts from a copy of the card's.
        _portraitImage.Material = (_portraitImage.Material ?? _battleCardMaterial).Copy();
        InitializeViewBindings(charBattleModel);
    }

    public void InitializeViewBindings(CharacterBattleModel character)
    {
        _iocContainer.Inject(_characterCardDataContext);
        _characterCardDataContext.Initialize(new BattleCharacterViewModel(
            character.Id, character.Faction, _characterLevelResolver.GetCharacterLevel(character), character.Rarity, character.IsBrenmoorHeroCharacter));
    }

    public TweenSequence ManaFlash(FactionColor characterFaction) => FlashPortrait(FactionVisualColors.GetVisualColor(characterFaction), _manaFlashDuration);

    public TweenSequence DamageFlash() => FlashPortrait(Color.White, _damageFlashDuration);

    /// <summary>
    /// The full time is split evenly between the way to the colour and the way back, with no pause:
    /// 0.2 s gives 0.1 s each way.
    /// </summary>
    public TweenSequence FlashPortrait(Color targetColor, float fullFlashDuration) => FlashPortrait(targetColor, fullFlashDuration / 2, 0);

    public TweenSequence FlashPortrait(Color targetColor, float transitionDuration, float waitDuration) =>
        new TweenSequence { Target = this }
            .Append(Portrait.DoColor(FlashColor, targetColor, transitionDuration))
            .AppendInterval(waitDuration)
            .Append(Portrait.DoColor(FlashColor, FigureMaterials.NoFlash, transitionDuration));

    /// <summary>The frame flickers once; the sequence then lasts a while longer.</summary>
    public TweenSequence AnimateGlitch(float transitionDuration, float waitDuration)
    {
        var sequence = new TweenSequence { Target = this };
        // If there are no frame pictures, or the first has no material, the flicker is left out
        // and the sequence only waits.
        if (_graphics is [{ Material: { } frame }, ..])
            sequence.Append(frame.DoFloat(GlitchAmount, 1, transitionDuration)).Append(frame.DoFloat(GlitchAmount, 0, transitionDuration));
        return sequence.AppendInterval(waitDuration);
    }

    public void AnimateTemporaryEffect(bool isPositiveEffect)
    {
        // By default the frame flickers for 0.1 s each way and then waits 0.1 s, while the
        // portrait's flash takes 0.1 + 0.5 + 0.1 = 0.7 s. Neither is waited for.
        if (!isPositiveEffect) AnimateGlitch(_glitchDurationSec / 2, _glitchDelaySec);
        FlashPortrait(isPositiveEffect ? _positiveTemporaryEffectColor : _negativeTemporaryEffectColor, 0.1f, 0.5f);
    }

    /// <summary>Ends when the flash has begun.</summary>
    public async Task TriggerReactionAsync(FactionColor characterFaction, CancellationToken cancelToken)
    {
        // Cancelling acts on this delay; the flash that follows is neither awaited nor tied to the
        // token.
        await AsyncUtilities.WaitForSecondsAsync(_reactiveFlashDelay, cancelToken);
        FlashPortrait(FactionVisualColors.GetVisualColor(characterFaction), _reactiveActivatedFlashDuration);
    }

    protected override void OnWake()
    {
        _portraitImage.RemoveSprite();
        _portraitImage.Enabled = false;
    }
}
