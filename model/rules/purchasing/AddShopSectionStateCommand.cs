namespace Orlend.Sdk.Purchasing;

/// <summary>Notes that the player sees a section for the first time.</summary>
public sealed class AddShopSectionStateCommand : ModelCommand
{
    public ModelRef<IShopModel> ShopModel { get; set; } = null!;

    public string ShopSectionId { get; set; } = null!;

    public AddShopSectionStateCommand()
    {
    }

    public AddShopSectionStateCommand(IShopModel shopModel, string shopSectionId)
    {
        ShopModel = new ModelRef<IShopModel>(shopModel);
        ShopSectionId = shopSectionId;
    }

    public override void Execute(ModelCommandContext context) =>
        ShopModel.Ref!.AddShopSection(ShopSectionId, context.Time);
}
