namespace Corvel.Engine;

/// <summary>The states of a figure, and what leads from one to another.</summary>
public class AnimatorController : DataAsset
{
    public List<AnimatorParameter> Parameters { get; set; } = [];

    /// <summary>The first one is where an animator begins.</summary>
    public List<AnimatorState> States { get; set; } = [];

    /// <summary>Ways out of every state; looked at before the state's own.</summary>
    public List<AnimatorTransition> FromAny { get; set; } = [];

    /// <summary>All clips that the states show.</summary>
    public IEnumerable<AnimationClip> AllClips => States.Select(ClipOf).OfType<AnimationClip>().Distinct();

    internal virtual AnimationClip? ClipOf(AnimatorState state) => state.Clip;

    protected internal override void OnLoaded()
    {
        if (States.Count == 0) throw new FormatException("a controller needs at least one state");
        foreach (var way in States.SelectMany(state => state.Transitions).Concat(FromAny))
        {
            if (States.All(state => state.Name != way.To))
                throw new FormatException($"a transition leads to \"{way.To}\", and there is no such state");
            foreach (var condition in way.Conditions)
                if (Parameters.All(parameter => parameter.Name != condition.Parameter))
                    throw new FormatException($"a transition to \"{way.To}\" asks for \"{condition.Parameter}\", and there is no such parameter");
        }
    }
}
