namespace Corvel.Client.Tests.Battle;

using Corvel.Model;
using Corvel.Tests;

public sealed class TurnTests : IDisposable
{
    readonly PlayedBattle battle = new PlayedBattle().Start();

    public void Dispose() => battle.Dispose();

    [Fact]
    public void ABattleBegins() => Assert.False(battle.Scene.InputLocked);
}
