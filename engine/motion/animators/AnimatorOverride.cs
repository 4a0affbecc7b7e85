namespace Corvel.Engine;

/// <summary>A controller that has the states of another one, but shows other clips in them.</summary>
public sealed class AnimatorOverride : AnimatorController
{
    public AnimatorController? Base { get; set; }
    public List<ClipOverride> Clips { get; set; } = [];

    internal override AnimationClip? ClipOf(AnimatorState state)
    {
        var usual = Base?.ClipOf(state);
        foreach (var change in Clips)
            if (change.Original == usual) return change.Clip;
        return usual;
    }

    protected internal override void OnLoaded()
    {
        if (Base is null)
            throw new FormatException("an override needs the controller that it is based on: Base=\"...\"");
        (Parameters, States, FromAny) = (Base.Parameters, Base.States, Base.FromAny);
    }
}

/// <summary>The clip that takes another one's place.</summary>
[SettingGroup]
public sealed class ClipOverride
{
    public AnimationClip? Original { get; set; }
    public AnimationClip? Clip { get; set; }
}
