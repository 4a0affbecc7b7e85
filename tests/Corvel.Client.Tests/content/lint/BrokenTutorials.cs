/*
 * Checks the tutorial steps and the rules that start them against what the client has: popups,
 * anchors, screens, commands, dialogs and texts. FindMistakes looks at the rules first, then lets
 * FindDeadPopups walk all steps in order, because a command filter lasts over several steps, and
 * last hands each step alone to FindFault. The Find...Fault methods return null when all is well
 * or the words of the first fault, so they can be chained with ??.
 */
namespace Corvel.Client.Tests.Content;

using System.Text.RegularExpressions;

/// <summary>Does every lesson speak of what is there, in few words?</summary>
sealed class BrokenTutorials : IContentCheck
{
    /// <summary>
    /// A text of 20 words passes, one of 21 does not. Words are counted by splitting at blanks.
    /// </summary>
    const int MostWords = 20;

    static readonly string Assets = Path.Combine(AppContext.BaseDirectory, "assets");

    /// <summary>Parts name their anchor by one of their arguments.</summary>
    readonly Lazy<HashSet<string>> _anchors = new(() =>
        [.. Directory.EnumerateFiles(Assets, "*.xml", SearchOption.AllDirectories)
            .SelectMany(file => Regex.Matches(File.ReadAllText(file), "(?:anchorId|Icon|Label|View)=\"([^\"{]+)\"")).Select(match => match.Groups[1].Value)]);

    /// <summary>
    /// Steps name a command by its plain type name, without a namespace, so that is what is
    /// gathered here.
    /// </summary>
    readonly HashSet<string> _commands =
        [.. typeof(DataContext).Assembly.GetTypes().Where(type => type.IsAssignableTo(typeof(IClientCommand))).Select(type => type.Name)];

    /// <summary>Which parameters of a step are numbers, and which are yes or no. Those in brackets may be missing.</summary>
    static readonly Dictionary<string, (int[] Numbers, int[] Switches, int[] OptionalSwitches)> Parameters = new()
    {
        [nameof(ContinueIfCommand)] = ([], [2], []),
        [nameof(EnablePotentialMatchHint)] = ([], [1], []),
        [nameof(ScrollContentToCharacter)] = ([], [3], []),
        [nameof(SetSceneObjectActive)] = ([], [2], []),
        [nameof(SetScrollRectVerticalScrollingActive)] = ([], [2], []),
        [nameof(ShowMinimalDialog)] = ([], [], [4]),
        [nameof(ShowPopup)] = ([], [2], []),
        [nameof(ShowTextBox)] = ([], [3], [4]),
        [nameof(WaitForCharacterKeyLevel)] = ([1], [], []),
        [nameof(WaitForCharacterLevel)] = ([1], [], []),
        [nameof(WaitForClientCommand)] = ([], [2, 3], []),
        [nameof(WaitForDelay)] = ([1], [], []),
        [nameof(WaitForSwapGems)] = ([1, 2, 3, 4], [], []),
        [nameof(WaitForWaveIndex)] = ([1], [], []),
    };

    /// <summary>
    /// Kept as plain text, because HasState only looks for an id in it.
    /// </summary>
    readonly string _states = File.ReadAllText(Path.Combine(Assets, "ui/screens/Graph.xml"));

    public IEnumerable<string> FindMistakes(WrittenContent content)
    {
        var texts = ShippedContent.GetTexts(content.Game);
        var dialogs = content.Game.GetCharacterDialogProvider().DefinitionSequences;
        // A tutorial exists if at least one step bears its name.
        var lessons = content["TutorialStepData"].Select(step => ((TutorialStepData)step.Read).TutorialName).ToHashSet();
        foreach (var rule in content["ContextualTutorialRuleDefinition"])
        {
            var read = (ContextualTutorialRuleDefinition)rule.Read;
            if (!lessons.Contains(read.TutorialId))
                yield return rule.Mistake($"there is no tutorial \"{read.TutorialId}\"", "Write its steps beside the rule");
            // Tags are taken for screens only when the rule waits for ChangeState. The first
            // unknown one is reported, so a rule with two wrong tags shows the second after the
            // first is mended.
            if (read.RuleEvent == GameEvent.ChangeState && read.RuleTags.FirstOrDefault(state => !HasState(state)) is { } unknown)
                yield return rule.Mistake($"no screen is called \"{unknown}\"", "Take a state of assets/ui/screens/Graph.xml");
        }
        // This needs the whole sequence, as a step's fault depends on a filter set before it.
        foreach (var mistake in FindDeadPopups(content["TutorialStepData"])) yield return mistake;
        foreach (var record in content["TutorialStepData"])
            if (FindFault((TutorialStepData)record.Read, texts, dialogs.ContainsKey) is { } fault)
                yield return record.Mistake(fault, "See client/tutorial/steps for what each step takes");
    }

    string? FindFault(TutorialStepData step, IReadOnlyDictionary<string, string> texts, Func<string, bool> hasDialog)
    {
        // CheckType throws for an unknown step type, and its message becomes the fault. It comes
        // first, since all that follows goes by the type.
        if (Record.Exception(() => TutorialStepBase.CheckType(step)) is { } unknown) return unknown.Message;
        // Numbers and switches are checked before names, so a step with both kinds of fault tells
        // only of the parameter.
        if (FindParameterFault(step) is { } parameter) return parameter;
        // Each arm stops at its first fault: a text box without its popup is not asked about its
        // text. A step type without an arm has nothing more to check here, and neither has
        // WaitForSuccessfulMatchTurnAnimated when its Param1 is empty.
        return step.StepType switch
        {
            nameof(ShowMinimalDialog) => FindPopupFault(step) ?? FindTextFault(step, texts)
                ?? (ShowMinimalDialog.IsSpeaker(step.Param3) ? null : $"nobody is called \"{step.Param3}\""),
            nameof(ShowTextBox) => FindPopupFault(step) ?? FindTextFault(step, texts),
            nameof(RunDialog) => FindPopupFault(step) ?? (hasDialog(step.Param2) ? null : $"there is no dialog \"{step.Param2}\""),
            nameof(ShowPopup) or nameof(HideTextBox) => FindPopupFault(step),
            nameof(WaitForSuccessfulMatchTurnAnimated) when step.Param1.Length > 0 => FindPopupFault(step),
            nameof(ShowTooltip) or nameof(ShowTooltipPortal) or nameof(ShowHighlightingArea) => FindAnchorFault(step)
                ?? (File.Exists(Path.Combine(Assets, "ui/tutorial", step.Param2 + ".xml")) ? null : $"nothing to show is called \"{step.Param2}\"")
                ?? (step.Param4.Length == 0 || NamesTarget(step.Param4) ? null : $"\"{step.Param4}\" names no target"),
            nameof(HideTooltip) or nameof(HideTooltipMultiple) => FindAnchorFault(step),
            nameof(SetCommandFilter) => step.Param1.Split(';').FirstOrDefault(name => !_commands.Contains(name)) is { } command ? $"no command is called \"{command}\"" : null,
            nameof(GoToState) or nameof(WaitForState) or nameof(WaitForChangeState) or nameof(OverrideChangeState) =>
                step.Param1.Split('/').FirstOrDefault(state => !HasState(state)) is { } place ? $"no screen is called \"{place}\"" : null,
            _ => null,
        };
    }

    /// <summary>While only some commands pass, whoever has to answer a popup needs those that it sends.</summary>
    static IEnumerable<string> FindDeadPopups(IEnumerable<ContentRecord> steps)
    {
        // The commands that the current filter lets through; null means that there is no filter
        // and everything passes.
        string[]? allowed = null;
        var lesson = "";
        foreach (var record in steps)
        {
            var step = (TutorialStepData)record.Read;
            // A filter is forgotten at the first step of another lesson, so the steps of one
            // lesson must stand together and in order.
            if (step.TutorialName != lesson || step.StepType == nameof(RemoveCommandFilter)) allowed = null;
            lesson = step.TutorialName!;
            // Stands after the reset, so that a filter set by the very first step of a lesson is
            // kept.
            if (step.StepType == nameof(SetCommandFilter)) allowed = step.Param1.Split(';');
            // Only a popup that the lesson waits for can block it. RunDialog always counts as
            // waiting; the other three say so in a parameter, each in a different place.
            var waits = step.StepType switch
            {
                nameof(RunDialog) => true,
                nameof(ShowMinimalDialog) => step.Param4 == "true",
                nameof(ShowTextBox) => step.Param3 == "true",
                nameof(ShowPopup) => step.Param2 == "true",
                _ => false,
            };
            // A missing popup file is passed over here, because FindPopupFault already reports it
            // for these step types.
            if (allowed is null || !waits || !File.Exists(PopupFile(step))) continue;
            // Reads the command names out of the popup's XML: both
            // Command="ProgressDialogClientCommand" and CommandType="ProgressDialogClientCommand"
            // give that name. A value that does not begin with a capital letter is not taken for a
            // command.
            var needed = Regex.Matches(File.ReadAllText(PopupFile(step)), "Command(?:Type)?=\"([A-Z]\\w+)\"").Select(match => match.Groups[1].Value);
            // Every command that the popup names must pass. If the filter allows only
            // SkipDialogClientCommand and the popup also names ProgressDialogClientCommand, the
            // latter is reported as held back.
            if (needed.FirstOrDefault(command => !allowed.Contains(command)) is { } missing)
                yield return record.Mistake($"nobody can answer its popup: {missing} is held back", "Add it to the SetCommandFilter before");
        }
    }

    static string? FindParameterFault(TutorialStepData step)
    {
        // A step type without an entry has no parameter that must be a number or a switch.
        if (!Parameters.TryGetValue(step.StepType, out var kinds)) return null;
        // The empty entry in front makes the index equal to the parameter's number: written[3] is
        // Param3.
        string[] written = ["", step.Param1, step.Param2, step.Param3, step.Param4];
        // Numbers are tried before switches, and an optional switch only if something is written
        // there. For ShowTextBox, Param3 must be true or false, while Param4 may also be empty. A
        // Param2 of "never" on a step with a switch there gives: Param2 "never" is neither true
        // nor false.
        return kinds.Numbers.Where(place => !int.TryParse(written[place], out _)).Select(place => $"Param{place} \"{written[place]}\" is no number")
            .Concat(kinds.Switches.Concat(kinds.OptionalSwitches.Where(place => written[place].Length > 0)).Where(place => !bool.TryParse(written[place], out _))
                .Select(place => $"Param{place} \"{written[place]}\" is neither true nor false"))
            .FirstOrDefault();
    }

    /// <summary>
    /// Each step type that is checked for a popup names it in Param1.
    /// </summary>
    static string PopupFile(TutorialStepData step) => Path.Combine(Assets, "popups", step.Param1 + ".xml");

    /// <summary>
    /// The first call reads all the XML files under the assets; later calls use the set that is
    /// kept.
    /// </summary>
    string? FindAnchorFault(TutorialStepData step) => _anchors.Value.Contains(step.Param1) ? null : $"no screen has the anchor \"{step.Param1}\"";

    /// <summary>Where there is nothing, nothing of a kind is found; all else stands for the anchor.</summary>
    static bool NamesTarget(string pattern)
    {
        // In an empty world a pattern that is understood finds nothing and gives null. Assert.Null
        // throws if anything is found, so false stands both for a pattern that Find refuses and
        // for one that falls back to the anchor.
        using var empty = new World();
        return Record.Exception(() => Assert.Null(TutorialTarget.Find(pattern, SceneObject.Create("Anchor")))) is null;
    }

    static string? FindPopupFault(TutorialStepData step) =>
        File.Exists(PopupFile(step)) ? null : $"there is no popup \"{step.Param1}\"";

    static string? FindTextFault(TutorialStepData step, IReadOnlyDictionary<string, string> texts)
    {
        // Param2 may hold several pages, divided by semicolons, and only what stands before the
        // first comma of a page is its key: "A,x;B" asks for the texts A and B.
        foreach (var key in step.Param2.Split(';').Select(page => page.Split(',')[0].Trim()))
        {
            if (!texts.TryGetValue(key, out var words)) return $"its text \"{key}\" is not written";
            if (words.Split(' ').Length > MostWords) return $"nobody listens to more than {MostWords} words";
        }
        return null;
    }

    /// <summary>
    /// The quotes make the whole name count: "Story" is not found in id="StoryState".
    /// </summary>
    bool HasState(string state) => _states.Contains($"id=\"{state}\"", StringComparison.Ordinal);
}
