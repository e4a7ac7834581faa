/*
 * Stages of a service's life, numbered from 0 in this order, so an unset value reads as
 * NOT_STARTED.
 */
namespace Quillmere.Services;

public enum EnumServiceStatus
{
    NOT_STARTED,
    AWAKING,
    AWAKE,
    STARTING,
    STARTED,
    DESTROYING,
    DESTROYED,
}
