namespace Keepfall.Game;

/// <summary>Shows a hero in one skin, standing on this object's origin.</summary>
public sealed class HeroDisplayItem : Component
{
    /// <summary>The picture of a skin without a rig.</summary>
    public Image? HeroDisplayImage;

    HeroSkeletonAnim? shown;
    int shownSkin;

    /// <summary>The skin that the played hero wears.</summary>
    public static int PlayedSkin => ZUserData.instance is { } player ? player.GetHeroWearSkin(player.CurrentFormationId) : 0;

    /// <summary>The name of a skin's look in the rig, which is also that of its portrait.</summary>
    public static string LookOf(int skinId) => GamePara.GetSkinTemplate(skinId).GetVal("look", "archer");

    public void Init(int skinId)
    {
        if (shown is not null && skinId == shownSkin) return;
        Clear();
        shownSkin = skinId;
        shown = ZResTool.GetHeroSkeleton(skinId, canNull: true);
        HeroDisplayImage?.Object.Active = shown is null;
        if (shown is null)
        {
            HeroDisplayImage?.Sprite = ZResTool.GetSprite(ZResTool.AtlasType.herolist, skinId + "_2", canNull: true);
            HeroDisplayImage?.TakeSpriteSize();
            return;
        }
        shown.Object.SetParent(Object);
        shown.Object.Rect.AnchoredPosition = default;
        Get<LookAtPointer>()?.Skeleton = shown.RoleSkeleton;
    }

    /// <summary>Slides a skin in while the item that it replaces slides out and is cleared.</summary>
    /// <param name="from">Where it starts, in canvas units to the right of its place. <paramref name="leaveTo"/> is where the other one ends.</param>
    public void SlideIn(int skinId, float from, HeroDisplayItem replacing, float leaveTo)
    {
        var (coming, leaving) = (Object.Rect, replacing.Object.Rect);
        coming.StopTweens();
        leaving.StopTweens();
        Init(skinId);
        coming.AnchoredPosition = new(from, 0);
        coming.Tween(Prop.AnchoredX, 0, .2f).With(Ease.Linear);
        leaving.Tween(Prop.AnchoredX, leaveTo, .1f).With(Ease.Linear).WhenDone(replacing.Clear);
    }

    public void Clear()
    {
        shown.Live()?.Object.Destroy();
        shown = null;
        HeroDisplayImage?.Object.Active = false;
    }

    public void Loop(string animation = HeroSkeletonAnim.Idle) => shown?.RoleSkeleton?.Play(0, animation, loop: true);

    public void PlayOnce(string animation) => shown?.PlayAnim(animation);
}
