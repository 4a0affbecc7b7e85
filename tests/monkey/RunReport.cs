namespace Corvel.Monkey;

/// <summary>What one seed brought.</summary>
/// <param name="Track">Stands for the whole list of commands: equal runs have equal tracks.</param>
/// <param name="OpeningTrack">The same after <see cref="MonkeyRun.Opening"/> commands.</param>
sealed record RunReport(
    int Seed, string Player, string Manner, int Commands, double SecondsOfPlay, string Track, string OpeningTrack, List<Finding> Findings,
    List<string> States, List<string> Popups, List<string> CommandTypes);
