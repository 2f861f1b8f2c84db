using System.Collections;

namespace Keepfall.Game;

/// <summary>Shows somebody by a record with "head" (or the hero "roleid"), "headbox", "name" and "title". What the template leaves out isn't shown.</summary>
public sealed class PersonView : Component
{
    const int DefaultHead = 3001;

    public Image? head, headFrame, titlePlate;
    public Label? playerName, titleText;

    public void Load(Hashtable? person)
    {
        var own = person.GetVal("head", 0) is not 0 and var chosen ? chosen : DefaultHead;
        var portrait = person.GetVal("roleid", 0) is not 0 and var hero
            ? GamePara.GetHead(hero)
            : GamePara.toolConfig.GetValueOrDefault(own).GetVal("icon", own.ToString());
        head?.Sprite = ZResTool.GetSprite(ZResTool.AtlasType.playerhead, portrait);
        headFrame?.Sprite = ZResTool.GetFarmeIcon(person.GetVal("headbox", 0));
        playerName?.Text = person.GetVal("name", "");
        var title = person.GetVal("title", 0);
        titlePlate?.Sprite = ZResTool.GetTitlePlate(title);
        titleText?.Text = GamePara.GetTitle(title);
    }
}
