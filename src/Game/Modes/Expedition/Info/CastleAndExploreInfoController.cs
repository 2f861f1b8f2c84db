using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The box on the expedition's screen: what has happened, and on its second page what the castles make.</summary>
public sealed class CastleAndExploreInfoController : Component
{
    /// <summary>Of the box while it is empty.</summary>
    const float EmptyAlpha = .08f;

    public Toggle exploreTab = null!, castleTab = null!;
    public Image bg = null!;

    /// <summary>The messages, the newest at the bottom.</summary>
    public ScrollView messageScrollRect = null!;
    public SceneObject messages = null!;

    /// <summary>What there is to do, until something has happened.</summary>
    public SceneObject hint = null!;

    public RichText infoItem = null!;

    public CastleInfoItem[] castleInfoItems = [];

    public void Load()
    {
        ShowMessages();
        foreach (var (tile, type) in castleInfoItems.Zip(GamePara.bigMapCastleOrder)) tile.Load(type);
    }

    /// <summary>Turns to the messages and shows the newest one.</summary>
    public void AddMessage()
    {
        exploreTab.On = true;
        ShowMessages();
    }

    /// <summary>Counts a castle that was just taken.</summary>
    public void UnlockCastle(MainSystemType type) => TileOf(type).Load(type);

    /// <summary>What a castle that was just taken makes flies to the tile of its type.</summary>
    public IEnumerator ShowGain(LatticeMapData castle, Vector3 from)
    {
        const int Icons = 4;
        const float FlyTime = .5f, Pause = .1f;
        var type = (MainSystemType)castle.dataHt.GetVal("castle_type", 0);
        castleTab.On = true;
        yield return null;
        var (tile, to) = (TileOf(type), GetCastleInfoPos(type).GetCenterPos());
        for (var i = 0; i < Icons; i++)
        {
            var icon = tile.icon.Copy(Object);
            icon.Object.ClearChildren();
            icon.Material = null;
            icon.Transform.Position = from;
            icon.Transform.Tween(Prop.Position, to, FlyTime).With(Ease.CircIn).WhenDone(icon.Object.Destroy);
            yield return new WaitSeconds(Pause);
        }
        yield return new WaitSeconds(FlyTime);
        UnlockCastle(type);
        yield return new WaitSeconds(FlyTime);
    }

    /// <summary>Where what a castle makes flies when it is taken.</summary>
    public UiRect GetCastleInfoPos(MainSystemType type) => TileOf(type).Object.Rect;

    CastleInfoItem TileOf(MainSystemType type) => castleInfoItems[Array.IndexOf(GamePara.bigMapCastleOrder, type)];

    void ShowMessages()
    {
        hint.Active = BigMapWidgetTools.BEHAVIOR_MESSAGE.Count == 0;
        bg.Color = bg.Color.WithAlpha(hint.Active ? EmptyAlpha : 1);
        foreach (var (line, text) in messages.Fill(infoItem, BigMapWidgetTools.BEHAVIOR_MESSAGE)) line.Text = text;
        messageScrollRect.Content.FlushSize();
        messageScrollRect.VerticalPosition = 0;
    }
}
