/*
 * Plays one quiet game with the prepared player AllOpen and photographs its maps. Take goes
 * through the power gated campaigns and then through the event campaign of each day in s_days; a
 * campaign has to be initialized before DrawStages may walk its stages. DrawStages readies each
 * stage and has Draw write two pictures of it. All methods share the one game, so its clock,
 * player and maps carry over from one campaign to the next.
 */
namespace Corvel.Gallery;

using Corvel.DevTools;

/// <summary>Draws all stages of the moor, each as the player finds it and as it is without fog.</summary>
static class MoorPictures
{
    /// <summary>In the middle of each fair.</summary>
    static readonly DateTimeOffset[] s_days = [new(2030, 6, 8, 0, 0, 0, TimeSpan.Zero), new(2030, 7, 8, 0, 0, 0, TimeSpan.Zero)];

    /// <param name="folder">Gets the pictures; their names are those of the stages.</param>
    public static int Take(string folder)
    {
        Directory.CreateDirectory(folder);
        using var game = new QuietGame();
        game.Clock.Advance((s_days[0] - game.Clock.GetUtcNow()).TotalSeconds);
        game.Start(PreparedPlayer.Find("AllOpen")).Enter();
        game.Open("AdventureState");
        var campaigns = game.Services.GetRequiredSingleton<CampaignInitializer>();
        var definitions = game.Services.GetRequiredSingleton<IAdventureDefinitionProvider>();
        foreach (var campaign in definitions.GetPowerGatedCampaignDefinitions().Select(campaign => campaign.CampaignDefinitionId).Where(id => !definitions.GetCampaignDefinition(id)!.CampaignComingSoon))
        {
            Await(game, campaigns.InitializePowerGatedCampaign(campaign));
            DrawStages(game, campaign, folder);
        }
        foreach (var day in s_days)
        {
            // The step is measured from the game's present time, so the seconds played while
            // drawing earlier campaigns are taken off and the clock lands on the day itself.
            game.Clock.Advance((day - game.Clock.GetUtcNow()).TotalSeconds);
            Await(game, game.Services.GetRequiredSingleton<AdventureController>().CreateEventCampaignModelsIfNeededAsync());
            var fair = definitions.GetOngoingEventCampaignDefinition(day.ToUnixTimeMilliseconds());
            Await(game, campaigns.InitializeEventCampaign(fair.Id, fair.CampaignDefinitionId));
            DrawStages(game, fair.CampaignDefinitionId, folder);
        }
        return 0;
    }

    static void DrawStages(QuietGame game, string campaignId, string folder)
    {
        var controller = game.Services.GetRequiredSingleton<ICampaignController>();
        // A book opens when the one before it has been read.
        Change(game, () =>
        {
            var moor = game.Player.AdventureModel!;
            foreach (var id in moor.CampaignProgress.Keys) moor.GetCampaignDetailsModel(id).CampaignDetails.CompletionPercentage = 100;
        });
        controller.StartAdventure();
        foreach (var stage in game.Services.GetRequiredSingleton<IAdventureDefinitionProvider>().GetAdventureStages(campaignId))
        {
            // The stage that is already current is left alone; only a different one is set.
            if (controller.Campaign.CurrentStageId != stage.Id) controller.SetCampaignStage(stage.Id);
            // Nobody says anything in these pictures.
            Change(game, () =>
            {
                foreach (var start in controller.Campaign.CurrentStage.MapModel.GetNodesOfType(AdventureNodeType.Start))
                    while (!start.NodeSteps.Completed) start.NodeSteps.CompleteCurrentStep();
            });
            // The picture with fog has to come first, since the fog is then removed from the map
            // itself and not put back.
            Draw(game, Path.Combine(folder, stage.Id + "-Fog.png"));
            Change(game, () =>
            {
                var map = controller.Campaign.CurrentStage.MapModel;
                // ToList copies the indices first, because the loop removes fog from the map that
                // supplies them.
                foreach (var fog in map.GetFogTileIndices().ToList()) map.TileGrid.RemoveFogTileAt(fog);
            });
            Draw(game, Path.Combine(folder, stage.Id + ".png"));
        }
    }

    static void Draw(QuietGame game, string file)
    {
        Await(game, World.Find<AdventureViewController>()!.ChangeViewStateAsync(ViewState.Map));
        game.Play(1);
        var (map, eye) = (World.Find<AdventureMapViewControllerComponent>()!, World.Find<TilemapCameraMovement>()!);
        var land = World.Find<AdventureBackgroundTileVisualizer>()!.GetVisibleTileBounds();
        // The map's object is switched off while the camera is centred on the visible land and
        // sized to fit it. It is switched on again after the photograph, as the same game goes on
        // to the next picture.
        map.Owner.SetActive(false);
        eye.Owner.WorldPosition = new(land.Center, eye.Owner.WorldPosition.Z);
        eye.Camera.OrthographicSize = eye.Camera.GetOrthographicSizeToFitBounds(land);
        game.Play(.1);
        using var photograph = Stage.Current.Photograph();
        photograph.SavePng(file);
        map.Owner.SetActive(true);
    }

    /// <summary>
    /// Wraps the change in a Script command, so it reaches the models through the game's command
    /// pipeline. The argument that the Script passes is not used.
    /// </summary>
    static void Change(QuietGame game, Action change) => game.Services.GetRequiredSingleton<ICommandPipeline>().ExecuteCommand(new Script(_ => change()));

    /// <summary>
    /// Lets the game run on until the task is done, since the callers are not asynchronous.
    /// GetResult then does not block, and it throws a failed task's own exception instead of an
    /// AggregateException.
    /// </summary>
    static void Await(QuietGame game, Task task)
    {
        game.Until(() => task.IsCompleted);
        task.GetAwaiter().GetResult();
    }
}
