/*
 * Checks where rectangles end up: first by anchors alone, then under the layouts Column,
 * SizeFitter and GridLayout. Make creates a box with a given SizeDelta below a parent. Anchored
 * boxes follow their parent without a step of the loop, whereas the layout tests call Loop.Step(0)
 * before they look, which runs the layout without letting time pass. Positions are measured from
 * the parent's middle with y pointing up.
 */
namespace Corvel.Engine.Tests;

using System.Numerics;

public sealed class RectangleTests : IDisposable
{
    readonly World world = new();

    public void Dispose() => world.Dispose();

    static Rectangle Make(SceneObject? parent, Vector2 size)
    {
        var rectangle = SceneObject.Create("Box", parent).Add<Rectangle>();
        rectangle.SizeDelta = size;
        return rectangle;
    }

    /// <summary>
    /// The parent grows to 600 by 300, so its upper right corner lies at (300, 150), and the offset
    /// (-30, -40) leads to (270, 110). The filling box loses 10 + 20 in width and 30 + 40 in
    /// height, which leaves 570 by 230. Its middle moves by (10 - 20) / 2 = -5 and (40 - 30) / 2 =
    /// 5.
    /// </summary>
    [Fact]
    public void AChildFollowsTheEdgesThatItIsAnchoredTo()
    {
        var parent = Make(null, new(400, 200));
        var corner = Make(parent.Owner, new(50));
        (corner.AnchorMin, corner.AnchorMax, corner.AnchoredPosition) = (new(1), new(1), new(-30, -40));
        var filling = Make(parent.Owner, default);
        filling.Stretch(new(10, 20, 30, 40));

        parent.Size = new(600, 300);

        Assert.Equal(new Vector3(270, 110, 0), corner.Owner.LocalPosition);
        Assert.Equal(new Rect(-285, -115, 570, 230), filling.Rect);
        Assert.Equal(new Vector3(-5, 5, 0), filling.Owner.LocalPosition);
        Assert.Equal((new Vector2(10, 40), new Vector2(-20, -30)), (filling.OffsetMin, filling.OffsetMax));
    }

    /// <summary>
    /// The anchor is the lower left corner, at -200 in a parent of 400, so a move to -150 is stored
    /// as an offset of 50. In a parent of 600 that corner is at -300, which puts the box at -250.
    /// </summary>
    [Fact]
    public void WhoMovesTheObjectMovesTheRectangle()
    {
        var parent = Make(null, new(400));
        var box = Make(parent.Owner, new(10));
        (box.AnchorMin, box.AnchorMax) = (new(0), new(0));
        box.Owner.LocalPosition = new(-150, -150, 0);

        parent.Size = new(600);

        Assert.Equal(new Vector2(50), box.AnchoredPosition);
        Assert.Equal(new Vector3(-250, -250, 0), box.Owner.LocalPosition);
    }

    [Fact]
    public void ACopyStandsWhereTheOriginalDoes()
    {
        var parent = Make(null, new(400));
        var box = Make(parent.Owner, new(30));
        (box.AnchorMin, box.AnchorMax, box.AnchoredPosition) = (new(0, 1), new(0, 1), new(100, -20));
        // Moves the object rather than the rectangle, so the copy shows that 100 + 5 = 105 was
        // taken into the anchored position.
        box.Owner.LocalPosition += new Vector3(5, 0, 0);

        var copy = box.Owner.Copy(parent.Owner);

        Assert.Equal(box.Owner.LocalPosition, copy.LocalPosition);
        Assert.Equal(new Vector2(105, -20), copy.Get<Rectangle>()!.AnchoredPosition);
    }

    /// <summary>
    /// The row is drawn at half its size, so the column has to centre it by its scaled size.
    /// </summary>
    [Fact]
    public void WhatIsDrawnSmallerStandsInTheMiddleToo()
    {
        var canvas = SceneObject.Create("Canvas").Add<Canvas>().Owner;
        var list = Make(canvas, new(800, 400));
        list.Owner.Add<Column>().Align = new(.5f, .5f);
        var row = Make(list.Owner, new(600, 200));
        row.Owner.LocalScale = new(.5f);

        Loop.Step(0);

        Assert.Equal(list.Owner.WorldPosition, row.Owner.WorldPosition);
    }

    [Fact]
    public void AColumnIsAsHighAsItsTextsAndAllStandBelowEachOther()
    {
        var canvas = SceneObject.Create("Canvas").Add<Canvas>().Owner;
        var list = Make(canvas, new(300, 0));
        var column = list.Owner.Add<Column>();
        (column.Spacing, column.Padding, column.ControlHeight, column.ControlWidth, column.ExpandWidth) = (10, new(5, 5, 20, 30), true, true, true);
        list.Owner.Add<SizeFitter>().Vertical = FitWish.Preferred;
        // ToList is needed: without it, each later walk over the sequence would create the three
        // texts anew.
        var texts = new[] { "short", "a text that is far too long for one line of three hundred units", "end" }.Select(value =>
        {
            var text = SceneObject.Create(value, list.Owner).Add<Text>();
            text.Value = value;
            return text;
        }).ToList();

        Loop.Step(0);

        // 300 less the padding of 5 on either side. Below, the height is the padding of 20 and 30,
        // two gaps of 10 and the three texts.
        Assert.Equal(290, texts[1].Rectangle.Width);
        Assert.True(texts[1].LaidOut.Lines.Count > 2);
        Assert.Equal(20 + 30 + 2 * 10 + texts.Sum(text => text.Rectangle.Height), list.Height);
        Assert.Equal(Bottom(texts[0]) - 10, Top(texts[1]), 2);
        // An inactive child takes no room and no gap, so after the next step the third text
        // follows the first directly.
        texts[1].Owner.SetActive(false);
        Loop.Step(0);
        Assert.Equal(Bottom(texts[0]) - 10, Top(texts[2]), 2);

        static float Top(Text text) => text.Owner.LocalPosition.Y + text.Rectangle.Rect.YMax;
        static float Bottom(Text text) => text.Owner.LocalPosition.Y + text.Rectangle.Rect.Y;
    }

    sealed class Faulty : Component, ILayoutSize
    {
        float ILayoutSize.Preferred(int axis) => throw new InvalidOperationException("broken");
    }

    /// <summary>
    /// Bad comes before Good in the column, and its exception is logged instead of ending the
    /// layout. The message may come more than once, so every line is compared; NotEmpty is needed
    /// because Assert.All passes on an empty list.
    /// </summary>
    [Fact]
    public void WhoeverCannotTellItsSizeKeepsNobodyFromTheirPlace()
    {
        using var log = new LogCapture();
        var list = Make(SceneObject.Create("Canvas").Add<Canvas>().Owner, new(300, 400));
        list.Owner.Add<Column>().ControlHeight = true;
        SceneObject.Create("Bad", list.Owner).Add<Faulty>();
        var good = SceneObject.Create("Good", list.Owner).Add<LayoutElement>();
        good.PreferredHeight = 50;

        Loop.Step(0);

        Assert.Equal(50, good.Owner.Get<Rectangle>()!.Height);
        Assert.All(log.Lines, line => Assert.Equal("Error: Faulty on \"/Canvas/Box/Bad\" failed to tell its size: broken", line));
        Assert.NotEmpty(log.Lines);
    }

    /// <summary>
    /// Cells of 100 stand 120 apart. With 0 columns as many as fit are used: two take 220 of 250,
    /// three would take 340. A fixed 3 is kept even though it is too wide. For i = 3 and two
    /// columns, x is -125 + 50 + 120 = 45 and y is 200 - 50 - 120 = 30.
    /// </summary>
    [Theory]
    [InlineData(0, 2)]
    [InlineData(3, 3)]
    public void AGridFillsLineByLine(int columns, int expected)
    {
        var canvas = SceneObject.Create("Canvas").Add<Canvas>().Owner;
        var grid = Make(canvas, new(250, 400));
        (grid.Owner.Add<GridLayout>().CellSize, grid.Owner.Get<GridLayout>()!.Columns) = (new(100), columns);
        var cells = Enumerable.Range(0, 5).Select(_ => Make(grid.Owner, default)).ToList();

        Loop.Step(0);

        for (var i = 0; i < cells.Count; i++)
            Assert.Equal((-125f + 50 + i % expected * 120, 200f - 50 - i / expected * 120), (cells[i].Owner.LocalPosition.X, cells[i].Owner.LocalPosition.Y));
    }

    /// <summary>
    /// Four cells would fit into 460, yet five are split into 3 and 2 rather than 4 and 1, and each
    /// line is centred. At least two lines make 2 and 2 out of four cells. At most two lines force
    /// 5 and 4 out of nine: the step shrinks to 96, as 5 * 76 + 4 * 20 = 460.
    /// </summary>
    [Theory]
    [InlineData(5, 1, 0, "-120 0 120 -60 60")]
    [InlineData(4, 2, 0, "-60 60 -60 60")]
    [InlineData(9, 2, 2, "-192 -96 0 96 192 -144 -48 48 144")]
    public void ABalancedGridSpreadsItsCells(int count, int leastLines, int mostLines, string expected)
    {
        var canvas = SceneObject.Create("Canvas").Add<Canvas>().Owner;
        var grid = Make(canvas, new(460, 400));
        var layout = grid.Owner.Add<GridLayout>();
        (layout.CellSize, layout.Align, layout.Balanced, layout.LeastLines, layout.MostLines) = (new(100), new(.5f, 1), true, leastLines, mostLines);
        var cells = Enumerable.Range(0, count).Select(_ => Make(grid.Owner, default)).ToList();

        Loop.Step(0);

        Assert.Equal(expected, string.Join(' ', cells.Select(cell => cell.Owner.LocalPosition.X)));
    }
}
