/*
 * Weighs the player's chapter on the default difficulty against the club's required level, and
 * nothing else.
 */
namespace Corvel.UI.Club.Validators;

/// <summary>May this player join this club?</summary>
public sealed class JoinClubValidator
{
    readonly ClubDiscoverable _clubDiscoverable;
    readonly PlayerModel _player;

    public JoinClubValidator(ClubDiscoverable clubDiscoverable, PlayerModel player)
    {
        clubDiscoverable.ThrowIfNull("clubDiscoverable cannot be null");
        player.ThrowIfNull("player cannot be null");
        (_clubDiscoverable, _player) = (clubDiscoverable, player);
    }

    /// <summary>
    /// Reaching the level is enough: for a required 5, chapter 5 is Valid and chapter 4 gives
    /// InvalidChapterProgress.
    /// </summary>
    public ClubValidatorResult Validate() => _player.StoryProgressModel.DefaultDifficultyChapter < _clubDiscoverable.RequiredLevel
        ? ClubValidatorResult.InvalidChapterProgress
        : ClubValidatorResult.Valid;
}
