using System.Collections;

namespace Keepfall.Game;

/// <summary>Uncovers a crack from its start to its end within "AnimTime", then tells the trees "AnimEnd".</summary>
[Needs("AnimTime")]
public sealed class NFActionMount_330011Range : UnitScript<NFRangeItem>
{
    const float FullWidth = 13, FullMiddle = 6;

    /// <summary>The crack's picture, drawn one world unit wide around its origin.</summary>
    public Transform MaskTrans = null!;

    SpriteVisual Picture => field ??= MaskTrans.Object.FindBelow<SpriteVisual>(inactiveToo: true)!;

    protected override void Begin() => Run(AnimTask(Need<float>("AnimTime")));

    IEnumerator AnimTask(float seconds)
    {
        for (var passed = 0f; passed <= seconds && seconds > 0; passed += QelFixedUpdateManager.deltaTime)
        {
            Uncover(passed / seconds);
            yield return null;
        }
        Uncover(1);
        unit.NoticeToTreeEvent("AnimEnd", null);
    }

    void Uncover(float share)
    {
        MaskTrans.LocalScale = MaskTrans.LocalScale.SetX(FullWidth * share);
        MaskTrans.SetLocalPosX(FullMiddle * share);
        // Cuts the picture off instead of squeezing it.
        if (share > 0) Picture.Repeats = new(share, 1);
    }
}
