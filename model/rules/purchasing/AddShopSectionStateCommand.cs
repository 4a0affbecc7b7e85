namespace Orlend.Sdk.Purchasing;

/// <summary>Notes that the player sees a section for the first time.</summary>
public sealed class AddShopSectionStateCommand(IShopModel shopModel, string shopSectionId) : ModelCommand
{
    public ModelRef<IShopModel> ShopModel { get; set; } = shopModel?.ToRef()!;

    public string ShopSectionId { get; set; } = shopSectionId;

    public AddShopSectionStateCommand() : this(null!, null!) { }

    public override void Execute(ModelCommandContext context) =>
        ShopModel.Ref!.AddShopSection(ShopSectionId, context.Time);
}
