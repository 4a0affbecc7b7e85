namespace Corvel.UI;

/// <summary>A hero speaks, letter by letter, and moves as the line is meant.</summary>
public sealed class DialogEntityCharacterController : DialogEntityController
{
    /// <summary>Seconds between two murmurs, for every few letters. Evenly they would rattle.</summary>
    const float ShortestPause = .08f, LongestPause = .17f;

    float _untilMurmur;

    public DialogTweenAnimation? DialogTweenAnimation { get; set; }

    public DialogTextBinding? DialogTextBinding { get; set; }

    /// <summary>Moves the speaker; its states are the expressions.</summary>
    public Animator? SpeakerAnimator { get; set; }

    /// <summary>Texts up to this height need no more room than the empty bubble has.</summary>
    public float MinBubbleHeight { get; set; } = 210;

    public float BubbleHeightPadding { get; set; } = 50;

    /// <summary>How the line is said.</summary>
    public string Expression { get; set; } = "";

    /// <summary>The sound of each few letters.</summary>
    public string Voice { get; set; } = "";

    public override bool IsSpeaking => DialogTextBinding!.AnimationRunning;

    public override void SetEnterState()
    {
        base.SetEnterState();
        DialogTweenAnimation!.StartAnimation();
        DialogTextBinding!.StartAnimation();
        if (Expression.Length > 0) SpeakerAnimator?.Play(Expression);
    }

    public override void SkipAnimation()
    {
        base.SkipAnimation();
        DialogTweenAnimation!.SkipAnimation();
        DialogTextBinding!.StartAnimation();
        DialogTextBinding.SkipAnimation();
    }

    /// <summary>Who is interrupted has said it all the same.</summary>
    public override void SetExitState()
    {
        if (IsSpeaking) DialogTextBinding!.SkipAnimation();
    }

    public override void UpdateLayoutElement()
    {
        var height = DialogTextBinding!.CalculateTextHeight();
        LayoutElement!.MinHeight += Math.Max(0, height - MinBubbleHeight) + BubbleHeightPadding;
    }

    protected override void OnUpdate()
    {
        _untilMurmur -= Time.Delta;
        if (_untilMurmur > 0 || !IsSpeaking) return;
        _untilMurmur = Chance.Range(ShortestPause, LongestPause);
        PlaySound(Voice);
    }
}
