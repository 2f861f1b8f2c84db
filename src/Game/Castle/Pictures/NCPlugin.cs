using System.Numerics;

namespace Keepfall.Game;

/// <summary>A castle part outside a fight: in the editor and in pictures of castles. Its origin is the middle of its main cell.</summary>
public sealed class NCPlugin : Component
{
    const float ShrinkTime = .3f;

    public int id { get; internal set; }

    public int skin_id { get; internal set; }

    public int level { get; internal set; }

    public void AddSortLayer(int amount) => Object.AddSortLayer(amount);

    public void MyDestory()
    {
        Get<TouchArea>()?.Touchable = false;
        Transform.StopTweens();
        Transform.Tween(Prop.Scale, Vector3.Zero, ShrinkTime).WhenDone(Object.Destroy);
    }
}
