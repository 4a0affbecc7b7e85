namespace Corvel.UI;

using Corvel.Engine;

/// <summary>When a binding touches the switch of an object.</summary>
public enum SetActiveType
{
    SetActiveAlways = 0,

    /// <summary>Only when the object's own switch differs.</summary>
    SetActiveIfNeededInSelf = 1,

    /// <summary>Only when the object is seen although it should not be, or the other way round.</summary>
    SetActiveIfNeededInHierarchy = 2,
}

static class SetActiveTypeExtensions
{
    public static void Apply(this SetActiveType type, SceneObject target, bool active)
    {
        var isNeeded = type switch
        {
            SetActiveType.SetActiveAlways => true,
            SetActiveType.SetActiveIfNeededInSelf => target.ActiveSelf != active,
            SetActiveType.SetActiveIfNeededInHierarchy => target.ActiveInTree != active,
            _ => false,
        };
        if (isNeeded) target.SetActive(active);
    }
}
