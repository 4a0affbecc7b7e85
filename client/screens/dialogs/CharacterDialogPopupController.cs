/*
 * Plays a CharacterDialogSequence. InitializePopup copies a template for each definition before
 * anything is shown, and _nextDialogIndex then walks through the copies: SetupBubbleView brings a
 * line in, sends the one before into its exit state and moves the index on, first for
 * ShowFirstLineAsync and then for each touch that counts. SkipDialog brings in all that remain at
 * once. Both ways end in ShowLastLine, after which a touch finishes the last line or closes the
 * popup.
 */
namespace Corvel.UI;

/// <summary>
/// Shows a conversation: each touch brings the next line, which pushes those before it up; after the last one it closes.
/// </summary>
public sealed class CharacterDialogPopupController : PopupController
{
    const int FirstLineDelay = 150;
    const float DialogEntityAnimationDelay = .2f;

    /// <summary>Seconds until everybody has noticed that somebody speaks.</summary>
    const double SurpriseTime = 1;

    /// <summary>Enlarged, so few pixels are a soft picture of the game behind the dialog.</summary>
    const int GlassWidth = 135;

    const string TapDelayKey = "UI.Dialog.DelayBetweenTapsMilliseconds", ContinueKey = "Generic.Label.Continue";
    const string LetterSound = "SFX_Dialogue_Letter";

    [Inject] CommandPipeline _pipeline = null!;
    [Inject(optional: true)] AudioManager? _audioManager = null;

    readonly List<DialogEntityController> _dialogs = [];
    CharacterDialogSequence _dialogSequence = null!;
    Texture? _screenshot;
    Tween? _growth;
    /// <summary>
    /// In seconds of unscaled time; ProgressDialog drops a touch that comes before _nextClick.
    /// </summary>
    double _secondsBetweenClicks, _nextClick;
    /// <summary>
    /// The second is the sum of all lines brought in so far, the first how far the content has
    /// grown towards it.
    /// </summary>
    float _currentRectHeight, _bubblesHeight;
    /// <summary>
    /// The line on show is one before this; at _dialogs.Count all of them are in.
    /// </summary>
    int _nextDialogIndex;

    /// <summary>Holds the lines.</summary>
    public Rectangle? RectScrollContent { get; set; }

    /// <summary>Where the speakers stand.</summary>
    public SceneObject? Stage { get; set; }

    public DialogEntityController? LeftCharacterDialogTemplate { get; set; }
    public DialogEntityController? RightCharacterDialogTemplate { get; set; }
    public DialogEntityController? EnemyDialogTemplate { get; set; }
    public DialogEntityController? ImageDialogTemplate { get; set; }
    public RawImage? GlassEffectBackground { get; set; }
    public SceneObject? SolidBackground { get; set; }
    public LocalizationTextBinding? NextButtonTextBinding { get; set; }

    /// <summary>Only there while there is something to skip.</summary>
    public SceneObject? SkipButton { get; set; }

    public override void InitializePopup()
    {
        _dialogSequence = (CharacterDialogSequence)DataContext!.ViewModelInstance!;
        // Configured in milliseconds: 250 becomes .25.
        _secondsBetweenClicks = _pipeline.GetConfigProvider().GetConfig<long>(TapDelayKey) / 1000d;
        if (_dialogSequence.IsUnexpected) _nextClick = Time.UnscaledNow + SurpriseTime;
        // The last line decides on the background for the whole conversation, so a sequence needs
        // at least one line.
        var isOnGlass = _dialogSequence.CharacterDialogs[^1].UseScreenshotAsBackground;
        SkipButton!.SetActive(_dialogSequence.SequenceCount > 1 && !_dialogSequence.CharacterDialogs[0].DisableSkipButton);
        InitializeDialogs();
        SetBackground(isOnGlass);
        ShowFirstLineAsync().Forget();
    }

    public void ProgressDialog(ProgressDialogClientCommand command)
    {
        if (PopupClosing || Time.UnscaledNow < _nextClick) return;
        _nextClick = Time.UnscaledNow + _secondsBetweenClicks;
        if (_nextDialogIndex >= _dialogs.Count)
        {
            // Earlier lines stay to be read; the last one would go with the popup.
            if (_dialogs[^1].IsSpeaking) _dialogs[^1].SetExitState();
            else ClosePopup(null);
            return;
        }
        // Comes before SetupBubbleView, which moves the index on and, at the last line, lifts the
        // dimming from all of them again.
        if (_nextDialogIndex > 0) _dialogs[_nextDialogIndex - 1].ApplyDimEffect();
        SetupBubbleView();
    }

    public void SkipDialog(SkipDialogClientCommand command)
    {
        if (PopupClosing) return;
        if (_nextDialogIndex > 0) _dialogs[_nextDialogIndex - 1].SetExitState();
        while (_nextDialogIndex < _dialogs.Count)
        {
            // Each call replaces the growth of the one before, so only the last runs, towards the
            // full sum: with 80 on show and 120 and 100 to come, the goal goes to 200 and then to
            // 300.
            UpdateDialogHeight(_dialogs[_nextDialogIndex]);
            _dialogs[_nextDialogIndex].SkipAnimation();
            ShowSpeakers(_nextDialogIndex++);
        }
        ShowLastLine();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        _growth?.Kill();
        _screenshot?.Dispose();
    }

    /// <summary>
    /// Keeps _dialogs in step with CharacterDialogs, so that one index serves both lists.
    /// </summary>
    void InitializeDialogs()
    {
        Log.Debug(() => $"DialogInitialization - Id:{_dialogSequence.CharacterDialogs[0].Id}");
        foreach (var definition in _dialogSequence.CharacterDialogs)
        {
            var template = TemplateOf(definition);
            var line = template.Owner.Copy(RectScrollContent!.Owner).Get<DialogEntityController>()!;
            line.Owner.Name = $"{template.Owner.Name}_#{_dialogs.Count}";
            line.SetAudioSFX(_audioManager, _dialogSequence.GetDialogSFX);
            if (line is DialogEntityCharacterController character)
                (character.Expression, character.Voice) = (_dialogSequence.Expression, VoiceOf(definition));
            // Each line is bound while the sequence stands at it, and never again.
            foreach (var context in line.Owner.AllInChildren<DataContext>(includeInactive: true))
            {
                IocContainer.Inject(context);
                context.Initialize(_dialogSequence);
            }
            // Only after the binding: on the Stage the speaker is no longer a child of the line,
            // and the loop above would not reach its contexts.
            line.Speaker?.SetParent(Stage);
            line.Init();
            _dialogs.Add(line);
            _dialogSequence.NextDialog();
        }
    }

    DialogEntityController TemplateOf(CharacterDialogDefinition definition) => definition.DialogElementType switch
    {
        "Left" => LeftCharacterDialogTemplate!,
        "Right" => RightCharacterDialogTemplate!,
        "Enemy" => EnemyDialogTemplate!,
        "Image" => ImageDialogTemplate!,
        var other => throw new InvalidOperationException($"Line {definition.Id} is of no known type: \"{other}\""),
    };

    /// <summary>Letters murmur in the craft of who speaks.</summary>
    string VoiceOf(CharacterDialogDefinition definition)
    {
        var speaker = CharacterDialogSequence.ArtOf(definition.DialogElementType == "Left" ? definition.LeftElementDefinition : definition.RightElementDefinition);
        // Heroes are found by their picture; a speaker who matches none gets an empty voice.
        var hero = _pipeline.GetCharacterProvider().Definitions.FirstOrDefault(hero => hero.ArtAssetId == speaker);
        return hero is null ? "" : CraftSounds.Of(LetterSound, hero.Faction);
    }

    /// <summary>The popup itself is not seen yet when the picture is taken.</summary>
    void SetBackground(bool isOnGlass)
    {
        // The full name is needed because Stage alone means the property of this class. The
        // picture belongs to the popup, which disposes of it in OnDestroyed.
        if (isOnGlass) _screenshot = Corvel.Engine.Stage.Current.Photograph(GlassWidth);
        GlassEffectBackground!.Texture = _screenshot;
        GlassEffectBackground.Owner.SetActive(isOnGlass);
        SolidBackground!.SetActive(!isOnGlass);
    }

    /// <summary>Whoever speaks next is painted meanwhile.</summary>
    void PaintNextLine()
    {
        if (_nextDialogIndex >= _dialogs.Count) return;
        var next = _dialogs[_nextDialogIndex];
        Corvel.Engine.Stage.Current.LookAhead(next.Owner);
        if (next.Speaker is { } speaker) Corvel.Engine.Stage.Current.LookAhead(speaker);
    }

    async Task ShowFirstLineAsync()
    {
        PaintNextLine();
        await Loop.Delay(FirstLineDelay);
        // It may hold a whole place.
        if (IsAlive) await Corvel.Engine.Stage.Current.WhenPaintedAsync(_dialogs[0].Owner);
        // A touch or a skip during the wait has already moved the index; going on regardless would
        // bring in a second line unasked, or reach past the end.
        if (IsAlive && _nextDialogIndex == 0) SetupBubbleView();
    }

    void SetupBubbleView()
    {
        var line = _dialogs[_nextDialogIndex];
        UpdateDialogHeight(line);
        line.SetEnterState();
        if (_nextDialogIndex > 0) _dialogs[_nextDialogIndex - 1].SetExitState();
        ShowSpeakers(_nextDialogIndex++);
        if (_nextDialogIndex == _dialogs.Count) ShowLastLine();
        PaintNextLine();
    }

    /// <summary>
    /// Adds to the sum at each call, so a line may pass through here only once.
    /// </summary>
    void UpdateDialogHeight(DialogEntityController line)
    {
        line.UpdateLayoutElement();
        _bubblesHeight += line.LayoutElement!.MinHeight;
        _growth?.Kill();
        // Starts from the height reached so far: if a line of 120 follows one of 80 while the
        // content stands at 50, it grows from 50 to 200 without a jump.
        _growth = Tweens.Value(() => _currentRectHeight, SetHeight, _bubblesHeight, DialogEntityAnimationDelay);
    }

    void SetHeight(float height)
    {
        _currentRectHeight = height;
        RectScrollContent!.SizeDelta = RectScrollContent.SizeDelta with { Y = height };
    }

    /// <summary>Who speaks, and who was last heard from the other side. A foe has the stage to itself.</summary>
    void ShowSpeakers(int index)
    {
        var type = TypeOf(index);
        // A picture has no side, so whoever stands on the stage stays.
        if (type == "Image") return;
        // For Left, Right, Left the third line shows itself and the second, and the first speaker
        // goes. With -1 nobody listens, as no index matches it.
        var listener = type == "Enemy" ? -1 : FindLast(index, type == "Left" ? "Right" : "Left");
        for (var i = 0; i < _dialogs.Count; i++) _dialogs[i].Speaker?.SetActive(i == index || i == listener);
    }

    int FindLast(int before, string type)
    {
        for (var i = before - 1; i >= 0; i--)
            if (TypeOf(i) == type) return i;
        return -1;
    }

    string? TypeOf(int index) => _dialogSequence.CharacterDialogs[index].DialogElementType;

    /// <summary>
    /// Reached from SetupBubbleView and from SkipDialog, also when the only line is the first.
    /// </summary>
    void ShowLastLine()
    {
        NextButtonTextBinding!.LocalizableFieldKey = ContinueKey;
        NextButtonTextBinding.Bind();
        SkipButton!.SetActive(false);
        foreach (var line in _dialogs) line.RevertDimEffect();
    }
}
