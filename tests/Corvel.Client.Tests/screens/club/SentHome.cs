/*
 * Has the player removed from their club by a neighbour, who is first brought in and made leader.
 * Each step waits for the one before, and the method returns only when the player has no club. The
 * game must be running with a loaded club whose only member is the player.
 */
namespace Corvel.Client.Tests.Screens;

using Corvel.Client.Tests.App.Boot;
using Corvel.DevTools;

static class SentHome
{
    /// <summary>A neighbour comes, gets the key, and sends the player home.</summary>
    public static void SendHome(this InstalledGame game)
    {
        var clubs = game.Bootstrapper.IocContainer.GetRequiredSingleton<ClubController>();
        var bringing = ClubCheats.BringNeighbours(1);
        game.Until(() => bringing.IsCompleted && clubs.SharedModel!.Members.Count == 2);
        var neighbour = clubs.SharedModel!.Members[1].PublicId;
        var promotion = clubs.PromoteToLeaderAsync(clubs.SharedModel, game.Player, neighbour);
        game.Until(() => promotion.IsCompleted);
        game.Bootstrapper.IocContainer.GetRequiredSingleton<ICommandPipeline>().ExecuteCommand(new Script(context =>
        {
            var me = context.PublicId;
            // The command is published under the neighbour's id. The player's own id is put back
            // at once, so that nothing else runs in the neighbour's name.
            context.PublicId = neighbour;
            context.PublishCommand(game.Player.ClubId, new KickFromClubSharedCommand(me, context.Time));
            context.PublicId = me;
        }));
        game.Until(() => !game.Player.IsInClub);
    }
}
