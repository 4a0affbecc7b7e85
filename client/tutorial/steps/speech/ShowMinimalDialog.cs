/*
 * Shows the pages of Param2 in a popup, spoken by the hero whom Param3 names in Speakers. The full
 * name goes into the keys for name and portrait, the craft into the one for the frame: "Pip" gives
 * Character_Hero_PipMarrow_Name.
 */
namespace Corvel.Tutorial;

/// <summary>Lets a neighbour say a sentence. With a button the step waits until it was read.</summary>
public sealed class ShowMinimalDialog : TutorialStepBase
{
    /// <summary>Whoever knows most about a thing speaks about it.</summary>
    static readonly Dictionary<string, (string Hero, string Craft)> Speakers = new()
    {
        ["pip"] = ("PipMarrow", "B"),
        ["bram"] = ("BramTolliver", "R"),
        ["nell"] = ("NellThorne", "G"),
        ["tam"] = ("TamLowther", "L"),
        ["mossie"] = ("MossieCrake", "D"),
    };

    [Inject] TutorialStage _stage = null!;

    /// <summary>
    /// The keys of Speakers are lower case, so the name is lowered here just as in ExecuteAsync.
    /// </summary>
    public static bool IsSpeaker(string name) => Speakers.ContainsKey(name.ToLowerInvariant());

    public override async Task ExecuteAsync(CancellationToken token)
    {
        if (!Speakers.TryGetValue(Param3.ToLowerInvariant(), out var speaker))
            throw new InvalidOperationException($"ShowMinimalDialog was not passed a valid character parameter. Character passed was: {Param3} StepId: {StepId}");
        var waits = ToOptionalSwitch(Param4);
        var pages = ShowTextBox.ParsePages(Param2).Select(page => new MessagePopupData("", page, null, "-")).ToArray();
        var popup = await _stage.ShowPopupAsync(Param1, new MinimalDialogViewModel(
            new(pages, allowInput: true), $"Character_Hero_{speaker.Hero}_Name", $"UI_CharacterPortraits[{speaker.Hero}-Glad]",
            $"UI_Common[Frame_CharacterCard_Header_{speaker.Craft}]", waits));
        // Without the switch in Param4 the step ends once the popup has been shown, not when it is
        // closed.
        if (waits) await popup.InitializeTaskCompletion(token);
    }
}
