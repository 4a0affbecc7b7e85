namespace Corvel.UI;

/// <summary>The player touched something that is still closed and wants to know what opens it.</summary>
public sealed class FeatureUnlockDescriptionClientCommand : IClientCommand
{
    public FeatureUnlockDescriptionClientCommand()
    {
    }

    public FeatureUnlockDescriptionClientCommand(string feature) => Feature = feature;

    public string Feature { get; set; } = "";
}
