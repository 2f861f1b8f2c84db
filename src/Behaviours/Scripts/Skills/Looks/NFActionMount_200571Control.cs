using System.Collections;

namespace Keepfall.Game;

/// <summary>Shows the picture of the skill in "技能ID" on the marked sprite, as soon as the tree has set one.</summary>
[Needs("技能ID")]
public sealed class NFActionMount_200571Control : UnitScript<NFRangeItem>
{
    SpriteVisual sr = null!;

    protected override void Wake() => sr = Object.FindBelow<NFActionMount_Flag>(inactiveToo: true)!.Get<SpriteVisual>()!;

    protected override void Begin()
    {
        sr.Sprite = null;
        Run(MainTask());
    }

    protected override void Die(NFDestroyEvent? e) => sr.Sprite = null;

    /// <summary>A skill may have a picture of its own for this; most use their card's.</summary>
    static Sprite? PictureOf(int skill) =>
        ZResTool.GetSprite(ZResTool.AtlasType.skill, $"{skill}_1", canNull: true) ?? ZResTool.GetSprite(ZResTool.AtlasType.skill, $"{skill}", canNull: true);

    IEnumerator MainTask()
    {
        do yield return null;
        while (Need<int>("技能ID") == 0);
        sr.Sprite = PictureOf(Need<int>("技能ID"));
    }
}
