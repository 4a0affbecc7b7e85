namespace Corvel.Model.Ged.Tutorial;

/// <summary>One step of a tutorial; its type says what the parameters mean.</summary>
[ContentType("Tutorial steps", "Story", "{ContentType}", true)]
public sealed class TutorialStepData : IGameDataEntry
{
    public string Id { get; set; } = null!;

    [NumberRange(0, int.MaxValue)]
    public int StepNumber { get; set; }

    public string? TutorialName { get; set; }

    public string StepType { get; set; } = "";

    public string Param1 { get; set; } = "";

    public string Param2 { get; set; } = "";

    public string Param3 { get; set; } = "";

    public string Param4 { get; set; } = "";

    /// <summary>Makes a step that does not come from content.</summary>
    public static TutorialStepData Create(
        string id, string stepType, string param1, string param2, string param3, string param4) => new()
    {
        Id = id,
        StepType = stepType,
        Param1 = param1,
        Param2 = param2,
        Param3 = param3,
        Param4 = param4,
    };
}
