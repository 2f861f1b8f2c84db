/*
 * Selects a connection preset in TestScriptableObject; member names also form password variables.
 */
namespace Keepfall.Game;

public enum SqlDataBaseType
{
    Dev,
    Pre,
    Prod,
    Perf,
    Quorlen,
    IOS,
}
