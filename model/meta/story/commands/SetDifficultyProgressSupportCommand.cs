/*
 * Puts a player at a chosen chapter and mission of one story difficulty. FindObstacle and Execute
 * share two checks: FindMistake tests the fields and looks up the progress entry, then
 * FindRuleAgainst asks the diary services whether the chapter may be opened. Both return a reason
 * as text, or null when nothing stands in the way. FindRuleAgainst dereferences the player without
 * testing it, so it must run only after FindMistake has returned null.
 */
namespace Corvel.Model.Story;

using Newtonsoft.Json;

/// <summary>Customer support moves a player to a mission. What cannot be done is logged and left alone.</summary>
public sealed class SetDifficultyProgressSupportCommand(
    string difficultyId, int chapter, int mission, PlayerModel player) : SupportCommand
{
    [JsonProperty] string? _difficultyId = difficultyId;
    [JsonProperty] int _chapter = chapter;
    [JsonProperty] int _mission = mission;
    [JsonProperty] ModelRef<PlayerModel>? _player = player?.ToRef();

    /// <summary>
    /// Gives Json.NET a constructor without arguments. It passes nulls, which is why the player
    /// above is turned into a reference with a null check.
    /// </summary>
    public SetDifficultyProgressSupportCommand() : this(null!, 0, 0, null!) { }

    /// <summary>
    /// Replaces the player given earlier with the manager's primary model. The cast throws if that
    /// model is not a PlayerModel.
    /// </summary>
    public override void SetModelRefs(ModelManager modelManager) => _player = ((PlayerModel)modelManager.Primary).ToRef();

    /// <summary>Which chapters are open is known only where the player's rules are at work.</summary>
    public override string? FindObstacle() =>
        FindMistake(out _) ?? (_player!.Ref!.Services?.GetSingleton<IDiaryAvailabilityResolver>() is null ? null : FindRuleAgainst());

    public override void Execute(ModelCommandContext context)
    {
        // Both checks finish before a value is written, so a refused command leaves the progress
        // as it was. Missing services count as a reason here, while FindObstacle lets a missing
        // availability resolver pass.
        if ((FindMistake(out var progress) ?? FindRuleAgainst()) is { } reason)
        {
            context.BroxContext.LoggingService.Warn(
                () => $"Failed to execute {nameof(SetDifficultyProgressSupportCommand)}. Reason: {reason}");
            return;
        }
        progress!.CurrentChapterNumber = _chapter;
        progress.CurrentMissionNumber = _mission;
        progress.HasPlayerSeenCurrentMission = true;
    }

    /// <summary>
    /// Goes from the plain fields to the references, so that the lookup at the end can use them
    /// untested. Counting starts at 1, so the 0 left by the empty constructor is refused.
    /// </summary>
    string? FindMistake(out StoryProgress? progress)
    {
        progress = null;
        if (string.IsNullOrEmpty(_difficultyId)) return $"Member {nameof(_difficultyId)} was null.";
        if (_chapter < 1) return $"Member {nameof(_chapter)} was invalid. The value was {_chapter}.";
        if (_mission < 1) return $"Member {nameof(_mission)} was invalid. The value was {_mission}.";
        if (_player is null) return $"Member {nameof(_player)} was null.";
        if (_player.Ref is not { } player) return "Member Ref state is invalid. Its member Ref is null";
        if (player.StoryProgressModel is not { } story)
            return $"Member Ref state is invalid. Its member {nameof(PlayerModel.StoryProgressModel)} is null";
        // Execute relies on progress being set when this returns null.
        return story.TryGetProgressForDifficulty(_difficultyId, out progress) ? null : $"Couldn't find story-difficulty with id {_difficultyId}.";
    }

    string? FindRuleAgainst()
    {
        if (_player!.Ref!.Services is not { } services)
            return $"Member Ref state is invalid. Its member {nameof(PlayerModel.Services)} is null";
        if (services.GetSingleton<IDiaryStateResolver>() is not { } states)
            return $"The required service {nameof(IDiaryStateResolver)} was not found from {services.GetType().FullName}.";
        if (services.GetSingleton<IDiaryAvailabilityResolver>() is not { } availability)
            return $"The required service {nameof(IDiaryAvailabilityResolver)} was not found from {services.GetType().FullName}.";
        if (!availability.IsDiaryAvailable(_difficultyId!, _chapter))
            return $"Story difficulty {_difficultyId} at Chapter {_chapter} isn't available.";
        if (!states.IsProgressingDiarySetToChapterAllowed(_difficultyId!, _chapter))
            return $"Progressing story at difficulty {_difficultyId} to Chapter {_chapter} was prohibited.";
        return null;
    }
}
