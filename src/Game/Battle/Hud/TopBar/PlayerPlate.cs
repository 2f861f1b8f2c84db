using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>One side of the top bar: who plays there, and how many stars they have taken.</summary>
public sealed class PlayerPlate : Component
{
    /// <summary>A star's three bounces: its speed at the start of each, in world units of the interface a second.</summary>
    static readonly Vector2[] Bounces = [new(2.2f, 1.3f), new(.62857145f, 1.95f), new(.44f, 1.3f)];

    public Label playerName = null!, title = null!, imgNum = null!;
    public Image danIcon = null!, titleBg = null!;
    public UiRect imgCard = null!;

    /// <summary>What flies from the hero to the card.</summary>
    public Template star = null!;

    public void Load(NFRole role)
    {
        playerName.Text = role.userName;
        title.Text = GamePara.GetTitle(role.userTitle);
        titleBg.Sprite = ZResTool.GetTitlePlate(role.userTitle);
        danIcon.Sprite = ZResTool.GetSprite(ZResTool.AtlasType.rankicon, role.userDanIcon, canNull: true);
        danIcon.Object.Active = danIcon.Sprite is not null;
    }

    /// <summary>A star falls from the hero, bounces at its feet and flies to the card, which then shows the number.</summary>
    public IEnumerator FlyTask(NFRole from, int number)
    {
        var canvas = ZUITool.instance!.ACanvas;
        var flying = star.Create(Object).Transform;
        var ground = TrasformTool.WorldPostionToCanvas(from.Transform.Position, canvas).Y;
        var direction = Rng.Range(0, 100) <= 50 ? -1 : 1;
        flying.Position = TrasformTool.WorldPostionToCanvas(from.heart!.Position, canvas);
        flying.ScaleFrom(0, .3f);
        foreach (var speed in Bounces)
        {
            var start = flying.Position;
            for (var t = 0f; flying.Position.Y > ground - .01f; t += Time.Delta)
            {
                flying.Position = start + new Vector3(speed.X * direction * t, speed.Y * t - 5 * t * t, 0);
                yield return null;
            }
            flying.SetPosY(ground);
        }
        yield return flying.Tween(Prop.LocalPosition, Transform.PointFromWorld(imgCard.Position), 1.2f).With(Ease.ExpoIn).After(.2f);
        flying.Object.Destroy();
        // Stars that overtake each other must not count down.
        if (number > imgNum.Text.ToInt()) imgNum.Text = HudNumbers.Whole(number);
        imgCard.GrowOnce(new(1.2f), .2f, .2f, 0);
    }
}
