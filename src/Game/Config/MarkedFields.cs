using System.Reflection;

namespace Keepfall.Game;

/// <summary>The fields of <see cref="GamePara"/> that an attribute marks.</summary>
static class MarkedFields<TMark> where TMark : Attribute
{
    public static readonly (FieldInfo Field, TMark Mark)[] All =
    [
        .. from field in typeof(GamePara).GetFields()
           let mark = field.GetCustomAttribute<TMark>()
           where mark is not null
           select (field, mark),
    ];
}
