namespace Corvel.UI;

/// <summary>
/// Shows a text letter by letter. Each new letter may shrink to its size and fade in. Blanks cost no time. The line keeps its
/// marks and its breaks from the first letter on.
/// </summary>
public sealed class TextAnimationController : Component
{
    readonly List<FreshLetter> _fresh = [];
    Text? _text;
    string _line = "";
    int _lastLetter;
    float _sinceLetter;
    bool _startsWhenSeen;

    /// <summary>Reveals the text that is there each time the object appears.</summary>
    public bool StartOnEnable { get; set; }

    /// <summary>Seconds from one letter to the next; at most one letter comes with each frame.</summary>
    public float LetterRevealInterval { get; set; } = .03f;

    public TextAnimation EnabledAnimations { get; set; }

    public float ScaleAnimationDuration { get; set; } = .2f;

    /// <summary>How large a letter comes; it shrinks to 1.</summary>
    public float ScaleDownStartValue { get; set; } = 2;

    public float FadeInAnimationDuration { get; set; } = .25f;

    public float FadeInStartingAlpha { get; set; } = .5f;

    public bool AnimationActive { get; private set; }

    /// <summary>The first text on the object or below it.</summary>
    public Text TextComponent => _text ??= Owner.InChildren<Text>(includeInactive: true)
        ?? throw new InvalidOperationException($"There is no text to reveal at {this.GetFullPathInHierarchy()}");

    /// <summary>Starts over with a new line; an inactive object starts when it appears.</summary>
    public void StartAnimation(string targetText)
    {
        _line = targetText;
        if (IsActiveAndEnabled) ActivateAnimation();
        else _startsWhenSeen = true;
    }

    /// <summary>Shows the whole line at once.</summary>
    public void SkipAnimation() => End();

    protected override void OnEnabled()
    {
        if (!StartOnEnable && !_startsWhenSeen) return;
        if (_line.Length == 0) _line = TextComponent.Value;
        ActivateAnimation();
    }

    protected override void OnUpdate()
    {
        if (!AnimationActive) return;
        // Asked once: a font that changes meanwhile makes the next mesh, and empties this one.
        var mesh = TextComponent.Mesh;
        var letters = mesh.Characters;
        if (_lastLetter < letters.Count - 1 && _sinceLetter > LetterRevealInterval) Reveal(letters);
        foreach (var letter in _fresh) letter.Grow(Time.Delta);
        ShowFreshLetters(mesh);
        _fresh.RemoveAll(letter => letter.IsDone);
        _sinceLetter += Time.Delta;
        if (_lastLetter >= letters.Count - 1 && _fresh is []) End();
    }

    protected override void OnDestroyed() => _text?.MeshBuilt -= ShowFreshLetters;

    void ActivateAnimation()
    {
        _fresh.Clear();
        (_startsWhenSeen, AnimationActive, _lastLetter, _sinceLetter) = (false, true, 0, 0);
        TextComponent.Value = _line;
        TextComponent.MaxVisibleCharacters = 1;
        // A text that is built anew meanwhile has all letters at rest.
        TextComponent.MeshBuilt -= ShowFreshLetters;
        TextComponent.MeshBuilt += ShowFreshLetters;
        TextComponent.Rebuild();
    }

    void Reveal(IReadOnlyList<TextCharacter> letters)
    {
        _sinceLetter = 0;
        do _lastLetter++;
        while (_lastLetter < letters.Count - 1 && !letters[_lastLetter].IsVisible);
        TextComponent.MaxVisibleCharacters = _lastLetter + 1;
        if (letters[_lastLetter].IsVisible && EnabledAnimations != TextAnimation.None)
            _fresh.Add(new(this, _lastLetter));
    }

    void ShowFreshLetters(TextMesh mesh)
    {
        foreach (var letter in _fresh) letter.Show(mesh);
    }

    void End()
    {
        AnimationActive = false;
        _fresh.Clear();
        TextComponent.MeshBuilt -= ShowFreshLetters;
        TextComponent.MaxVisibleCharacters = int.MaxValue;
        TextComponent.Rebuild();
    }

    sealed class FreshLetter(TextAnimationController line, int place)
    {
        float _scale = line.EnabledAnimations.HasFlag(TextAnimation.ScaleDown) ? Math.Max(1, line.ScaleDownStartValue) : 1;
        float _alpha = line.EnabledAnimations.HasFlag(TextAnimation.FadeIn) ? line.FadeInStartingAlpha : 1;

        public bool IsDone => _scale <= 1 && _alpha >= 1;

        public void Grow(float delta)
        {
            _scale = Math.Max(1, _scale + (1 - line.ScaleDownStartValue) / line.ScaleAnimationDuration * delta);
            _alpha = Math.Min(1, _alpha + (1 - line.FadeInStartingAlpha) / line.FadeInAnimationDuration * delta);
        }

        /// <summary>Around the middle of the letter.</summary>
        public void Show(TextMesh mesh)
        {
            if (place >= mesh.Characters.Count || mesh.Characters[place] is not { IsVisible: true } letter) return;
            mesh.SetLetter(letter, _scale, _alpha);
        }
    }
}

[Flags]
public enum TextAnimation
{
    None = 0,
    ScaleDown = 1,
    FadeIn = 2,
}
